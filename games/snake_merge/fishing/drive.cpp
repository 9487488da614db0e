/*
 * Blends two opposing speeds: the driven one grows while the other fades, so flipping up turns the
 * motion gradually.
 */
#include "games/snake_merge/fishing/drive.h"

#include <algorithm>

namespace vt::fishing {

float Drive::advance(float seconds) {
    float& driven = up ? rising : falling;
    float& other = up ? falling : rising;
    driven = std::min(driven + gain * seconds, top);
    other = std::max(other - loss * seconds, 0.0f);
    return (rising - falling) * seconds;
}

}  // namespace vt::fishing
