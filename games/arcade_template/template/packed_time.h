#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace vt::arcade_template {

/// A moment of the wall clock in the form in which it is stored: ticks of 100 ns since 0001-01-01 00:00 UTC
/// as a decimal number, whose highest bit says that it means local time.
std::string packed_time(std::int64_t utc_milliseconds);
/// None when the text is no such number.
std::optional<std::int64_t> unpacked_time(std::string_view text);

}  // namespace vt::arcade_template
