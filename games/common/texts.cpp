/*
 * Turns level numbers and times into the text that players read; times are cut to whole seconds
 * first.
 */
#include "games/common/texts.h"

#include <algorithm>
#include <limits>

namespace vt {
namespace {

int whole(double seconds) {
    // Clamped before the cast, because converting a double beyond int's range is undefined.
    return static_cast<int>(std::clamp<double>(seconds, 0, std::numeric_limits<int>::max()));
}

}  // namespace

std::string two_digits(int number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

std::string level_text(int number) {
    return "第" + std::to_string(number) + "关";
}
std::string next_level_text(int number, int last) {
    return number < last ? level_text(number + 1) : "无";
}

std::string clock_text(double seconds) {
    return two_digits(whole(seconds) / 60) + ":" + two_digits(whole(seconds) % 60);
}
std::string long_clock_text(double seconds) {
    // The remainder keeps minutes below 60: 3661 gives "01:" and "01:01", while clock_text alone
    // would say "61:01".
    return two_digits(whole(seconds) / 3600) + ":" + clock_text(whole(seconds) % 3600);
}

}  // namespace vt
