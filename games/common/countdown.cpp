/*
 * Counts seconds down and shows them rounded up: 0.2 shows 1, never below 0.
 */
#include "games/common/countdown.h"

#include <algorithm>
#include <cmath>

namespace vt {

int Countdown::shown() const {
    return std::max(static_cast<int>(std::ceil(seconds_)), 0);
}

bool Countdown::pass(float step) {
    seconds_ -= step;
    return seconds_ <= 0;
}

}  // namespace vt
