/*
 * Lays a mask's area into the batch, placed by its object's Transform: a rectangle with round
 * corners, or the picture stretched over `size`.
 */
#include "engine/draw/mask.h"

#include "engine/draw/batch.h"

namespace vt {

void Mask::draw(Batch& batch) const {
    const mat4& place = transform().world();
    if (!picture) return batch.shape(place, {.size = size, .radius = radius});
    const auto at = [&](float x, float y) { return vec3(place * vec4(size * vec2(x, y), 0, 1)); };
    batch.quad(*picture, {at(-0.5f, -0.5f), at(0.5f, -0.5f), at(0.5f, 0.5f), at(-0.5f, 0.5f)}, Color::white);
}

}  // namespace vt
