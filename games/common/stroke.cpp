/*
 * Draws a stroke as one rounded box, centred between its ends and turned along them. The box is
 * longer by one width, so the round caps reach half a width past both points: from (0, 0) to (3,
 * 4) at width 1 it measures 6 by 1.
 */
#include "games/common/stroke.h"

#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

namespace vt {

void draw_stroke(Batch& batch, const mat4& place, vec2 from, vec2 to, float width, const Color& color) {
    const vec2 way = to - from;
    batch.shape(
        glm::rotate(glm::translate(place, vec3((from + to) / 2.0f, 0)), std::atan2(way.y, way.x),
                    vec3(0, 0, 1)),
        {.size = {glm::length(way) + width, width}, .radius = width / 2, .top = color, .bottom = color});
}

}  // namespace vt
