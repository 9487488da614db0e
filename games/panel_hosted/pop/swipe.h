#pragma once

#include <cmath>

#include "engine/scene/transform.h"

namespace vt::pop {

enum class slideVector { nullVector, up, down, left, right };

/// Where a finger goes that has moved from one point of the screen to another (pixels, y up): along one
/// direction, more than `SlidingDistance` farther than across it.
inline slideVector swipe(vec2 from, vec2 to) {
    constexpr float SlidingDistance = 40;
    const vec2 moved = to - from;
    const float across = std::abs(moved.x), along = std::abs(moved.y);
    if (across > along + SlidingDistance) return moved.x < 0 ? slideVector::left : slideVector::right;
    if (along > across + SlidingDistance) return moved.y < 0 ? slideVector::down : slideVector::up;
    return slideVector::nullVector;
}

}  // namespace vt::pop
