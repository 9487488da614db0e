#pragma once

#include <algorithm>

#include "engine/scene/transform.h"

namespace vt {

/// Curves a picture of the world: what lies `d` units ahead of the viewer moves by `shift` times d squared.
/// Only the picture bends; places, physics and rays stay straight.
struct Bend {
    vec4 ahead{0};  // the level way ahead, and how far the viewer stands against it
    vec3 shift{0};

    Bend() = default;
    /// `by` is how far a place 1 unit ahead moves to the right and up.
    Bend(vec2 by, vec3 eye, vec3 forward, vec3 up) {
        const vec3 level = forward - up * glm::dot(forward, up);
        const float length = glm::length(level);
        if (by == vec2(0) || length < 1e-3f) return;
        ahead = vec4(level / length, -glm::dot(level, eye) / length);
        shift = glm::cross(up, vec3(ahead)) * by.x + up * by.y;
    }

    explicit operator bool() const { return shift != vec3(0); }
    vec3 operator()(vec3 place) const { return place + shift * square(distance(place)); }
    /// How much farther than its middle the edge of a ball may move.
    float stretch(vec3 centre, float radius) const {
        return glm::length(shift) * radius * (2 * distance(centre) + radius);
    }

  private:
    static float square(float x) { return x * x; }
    float distance(vec3 place) const { return std::max(glm::dot(vec3(ahead), place) + ahead.w, 0.0f); }
};

}  // namespace vt
