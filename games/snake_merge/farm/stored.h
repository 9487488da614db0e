// Numbers of up to 64 bits, which the farm stores as texts.
#pragma once

#include <charconv>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/storage/preferences.h"

namespace vt::farm {

/// None where the text is anything else.
inline std::optional<std::int64_t> whole_number(std::string_view text) {
    std::int64_t number = 0;
    const char* end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || rest != end) return std::nullopt;
    return number;
}

inline std::int64_t stored_number(std::string_view key, std::int64_t otherwise = 0) {
    return whole_number(Preferences::text(key)).value_or(otherwise);
}
inline void store_number(std::string_view key, std::int64_t number) {
    Preferences::set(key, std::to_string(number));
}

}  // namespace vt::farm
