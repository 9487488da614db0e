#pragma once

#include <string>

namespace vt {

/// "第3关".
std::string level_text(int number);
/// The level after that one: "第4关", or "无" when it was the last.
std::string next_level_text(int number, int last);

/// "07".
std::string two_digits(int number);
/// Whole seconds as minutes and seconds: 75.9 is "01:15". Below zero counts as zero.
std::string clock_text(double seconds);
/// With the hours before them: "07:59:58".
std::string long_clock_text(double seconds);

}  // namespace vt
