#include "engine/draw/radial_fill.h"

#include <algorithm>
#include <cmath>

namespace vt {
namespace {

constexpr int wedges = 48;

/// The point of a rectangle's edge in a direction, as a share from -1 to 1 on each axis.
vec2 on_edge(float turn) {
    const vec2 direction(std::sin(turn), std::cos(turn));
    return direction / std::max(std::abs(direction.x), std::abs(direction.y));
}

}  // namespace

void draw_radial(Batch& batch, const Picture* picture, const mat4& place, vec2 low, vec2 high, float amount,
                 const Color& tint) {
    const vec2 centre = (low + high) * 0.5f;
    const vec2 half = (high - low) * 0.5f;
    const float share = std::clamp(amount, 0.0f, 1.0f);
    const int count = static_cast<int>(std::ceil(share * wedges));
    const vec2 uv = picture ? picture->uv_low() : vec2(0);
    const vec2 span = picture ? picture->uv_high() - uv : vec2(0);
    const auto corner_turn = [&](int corner) {
        return share * 6.2831853f * static_cast<float>(corner) / static_cast<float>(count);
    };
    for (int i = 0; i < count; ++i) {
        // A wedge is a quad with two corners on the centre.
        const vec2 points[] = {vec2(0), vec2(0), on_edge(corner_turn(i + 1)), on_edge(corner_turn(i))};
        std::array<vec3, 4> corners;
        std::array<vec2, 4> uvs;
        for (std::size_t k = 0; k < 4; ++k) {
            corners[k] = vec3(place * vec4(centre + half * points[k], 0, 1));
            uvs[k] = uv + span * (points[k] * 0.5f + 0.5f);
        }
        if (picture)
            batch.quad(picture->source(), corners, uvs, tint);
        else
            batch.quad(corners, tint);
    }
}

}  // namespace vt
