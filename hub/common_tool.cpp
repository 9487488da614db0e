#include "hub/common_tool.h"

#include <cstdint>
#include <cstdlib>

namespace vt {
namespace {

/// The number divided by 10^power with at most `decimals` decimals, the last one rounded half away from zero,
/// trailing zeros dropped, and the unit behind it.
std::string shortened(std::int64_t number, int power, int decimals, char unit) {
    std::int64_t step = 1;
    for (int i = 0; i < power - decimals; ++i) step *= 10;
    std::int64_t scale = 1;
    for (int i = 0; i < decimals; ++i) scale *= 10;

    const std::int64_t rounded = (std::abs(number) + step / 2) / step;
    std::string text = std::to_string(rounded / scale);
    std::string rest = std::to_string(scale + rounded % scale).substr(1);
    while (!rest.empty() && rest.back() == '0') rest.pop_back();
    if (!rest.empty()) text += "." + rest;
    return (number < 0 ? "-" : "") + text + unit;
}

}  // namespace

std::string Common_Tool::ToKMB(int number) {
    const std::int64_t size = std::abs(static_cast<std::int64_t>(number));
    if (size >= 1'000'000'000) return shortened(number, 9, 3, 'B');
    if (size >= 1'000'000) return shortened(number, 6, 2, 'M');
    if (size >= 1'000) return shortened(number, 3, 1, 'K');
    return std::to_string(number);
}

}  // namespace vt
