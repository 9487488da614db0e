#pragma once

#include <algorithm>
#include <cstdint>

#include "engine/draw/bend.h"
#include "engine/draw/color.h"
#include "engine/scene/component.h"

namespace vt {

/// Where a picture of the world is taken from, and what of it is drawn.
struct View {
    mat4 projection{1};  // from the world to the screen
    vec3 eye{0};
    vec3 forward{0, 0, 1};
    Bend bend;  // applied before the projection
    std::uint32_t layers = 0xffffffffu;
    /// The world's units that one pixel covers, at the distance of 1 for a perspective view.
    float unit_of_pixel = 1;
    bool perspective = false;
    /// The part of the screen, or of the picture, that it is drawn to, in pixels.
    vec2 low{0};
    vec2 pixels{0};

    /// Where a point of the world is seen, in pixels of the screen.
    vec2 to_screen(const vec3& point) const {
        const vec4 clip = projection * vec4(bend(point), 1);
        return low + (vec2(clip) / (clip.w == 0 ? 1.0f : clip.w) * 0.5f + 0.5f) * pixels;
    }
    /// The world's units that one pixel covers at that point.
    float unit_at(const vec3& point) const {
        return perspective ? unit_of_pixel * std::max(glm::dot(point - eye, forward), 0.01f) : unit_of_pixel;
    }
};

}  // namespace vt
