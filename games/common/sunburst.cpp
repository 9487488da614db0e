/*
 * Draws twelve rays as triangles whose angles follow the real clock, so no state is kept between
 * frames.
 */
#include "games/common/sunburst.h"

#include <cmath>

#include "engine/scene/time.h"

namespace vt {

void Sunburst::draw(Batch& batch, const mat4& place, float, bool) {
    constexpr int rays = 12;
    constexpr float full_circle = 6.2831853f, turns_a_second = 0.04f, width = 0.55f;
    const float radius = (area().high.x - area().low.x) / 2;
    // At 0.04 turns a second one round takes 25 seconds; the remainder keeps the angle small
    // however long the program runs.
    const auto turn = static_cast<float>(std::fmod(Time::real_now() * turns_a_second, 1.0));
    const Color faded = tint.with_alpha(0);
    for (int i = 0; i < rays; ++i) {
        const auto at = [&](float step, float distance) {
            const float angle = full_circle * (turn + (static_cast<float>(i) + step) / rays);
            return vec3(place * vec4(std::cos(angle) * distance, std::sin(angle) * distance, 0, 1));
        };
        const vec3 middle = at(0, 0);
        // First and last corner coincide, which makes the quad a triangle: full tint in the
        // middle, clear at the rim.
        batch.quad({middle, at(0, radius), at(width, radius), middle}, {tint, faded, faded, tint});
    }
}

}  // namespace vt
