#include "games/common/countdown.h"

#include <algorithm>
#include <cmath>

#include "hub/game.h"

namespace vt {

int Countdown::shown() const {
    return std::max(static_cast<int>(std::ceil(seconds_)), 0);
}

bool Countdown::pass(float step) {
    const int before = shown();
    seconds_ -= step;
    if (shown() > 0 && shown() < before && shown() <= ticks) hub::play("Tick");
    return seconds_ <= 0;
}

}  // namespace vt
