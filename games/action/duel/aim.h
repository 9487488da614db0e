#pragma once

#include <array>
#include <cmath>

#include "engine/scene/transform.h"

namespace vt::duel {

/// Which way a direction leads, in degrees from -180 to 180.
inline float angle_of(vec2 direction) {
    return glm::degrees(std::atan2(direction.y, direction.x));
}

/// Straight up, straight down and exactly left count as neither: who aims there stays as it was.
enum class Side { left, right, neither };
inline Side side_of(float angle) {
    const float off = std::abs(angle);
    if (off > 90 && off < 180) return Side::left;
    return off < 90 ? Side::right : Side::neither;
}

/// The three ways of a triple shot.
inline std::array<vec2, 3> fan(vec2 direction) {
    const auto turned = [&](float by) {
        const float angle = glm::radians(angle_of(direction) + by);
        return vec2(std::cos(angle), std::sin(angle));
    };
    return {direction, turned(30), turned(-30)};
}

/// A direction at right angles to the way of a bullet, on one of its two sides.
inline vec2 across(vec2 way, bool first_side) {
    if (way.x == 0) return {first_side ? 1 : -1, 0};
    return first_side ? vec2(-way.y / way.x, 1) : vec2(way.y / way.x, -1);
}

}  // namespace vt::duel
