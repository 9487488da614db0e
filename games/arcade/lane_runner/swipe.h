#pragma once

#include <glm/glm.hpp>

namespace vt::lane_runner {

enum class DirectionInput { Null, Left, Right, Up, Down };

struct CalculateAngle {
    /// Of the line between two points against the horizontal, from -90 to 90 degrees.
    static float GetAngle(glm::vec2 from, glm::vec2 to);
};

/// What a swipe commands so far, in pixels. One that is straight up or down to the pixel commands nothing.
DirectionInput swiped(glm::vec2 from, glm::vec2 to);

}  // namespace vt::lane_runner
