/*
 * Turns a drag into one command: the slope chooses between sideways and upright, the signs of way
 * choose the side.
 */
#include "games/arcade/lane_runner/swipe.h"

#include <cmath>

namespace vt::lane_runner {

float CalculateAngle::GetAngle(glm::vec2 from, glm::vec2 to) {
    const glm::vec2 way = to - from;
    // Opposite ways give the same angle, so callers also need the signs.
    return way.x == 0 ? std::copysign(90.0f, way.y) : glm::degrees(std::atan(way.y / way.x));
}

DirectionInput swiped(glm::vec2 from, glm::vec2 to) {
    using enum DirectionInput;
    constexpr float least = 20;
    const glm::vec2 way = to - from;
    const float angle = CalculateAngle::GetAngle(from, to);
    if (std::abs(way.x) > least) {
        // (-40, 30) gives -36.9 degrees, so Left; (30, 40) gives 53.1, so Up.
        if (std::abs(angle) < 45) return way.x > 0 ? Right : Left;
        return way.y > 0 ? Up : Down;
    }
    if (way.x == 0) return Null;
    if (way.y > least) return way.x > 0 || angle >= -89 ? Up : Null;
    if (way.y < -least) return std::abs(angle) < 89 ? Down : Null;
    return Null;
}

}  // namespace vt::lane_runner
