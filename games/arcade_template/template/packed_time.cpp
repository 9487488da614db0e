/*
 * Turns UTC milliseconds since 1970 into a packed decimal number and back, by shifting the epoch
 * and masking flag bits.
 */
#include "games/arcade_template/template/packed_time.h"

#include <charconv>

namespace vt::arcade_template {
namespace {

constexpr std::int64_t milliseconds_to_1970 = 62'135'596'800'000;
constexpr std::int64_t ticks_per_millisecond = 10'000;
constexpr std::uint64_t local_time = 1ull << 63;
constexpr std::uint64_t tick_bits = (1ull << 62) - 1;

}  // namespace

std::string packed_time(std::int64_t utc_milliseconds) {
    const auto ticks =
        static_cast<std::uint64_t>((utc_milliseconds + milliseconds_to_1970) * ticks_per_millisecond);
    // The flag is the sign bit, so the text is a negative number: 0 gives -8602016068854775808.
    return std::to_string(static_cast<std::int64_t>((ticks & tick_bits) | local_time));
}

std::optional<std::int64_t> unpacked_time(std::string_view text) {
    std::int64_t packed = 0;
    const char* const end = text.data() + text.size();
    const auto [read_to, failure] = std::from_chars(text.data(), end, packed);
    // Trailing characters fail as well as an empty or overflowing text.
    if (failure != std::errc() || read_to != end) return std::nullopt;
    // Drops the two top bits, whichever kind of time they mark.
    const auto ticks = static_cast<std::int64_t>(static_cast<std::uint64_t>(packed) & tick_bits);
    return ticks / ticks_per_millisecond - milliseconds_to_1970;
}

}  // namespace vt::arcade_template
