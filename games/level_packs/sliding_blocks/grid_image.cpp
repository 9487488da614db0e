/*
 * Draws the inner lines of a square grid as quads, with the matrix carrying each corner from the
 * component's rectangle to its place.
 */
#include "games/level_packs/sliding_blocks/grid_image.h"

namespace vt::sliding_blocks {

void ShuntboxGridImage::draw(Batch& batch, const mat4& place, float, bool) {
    const auto [low, high] = area();
    const auto bar = [&, from = low](vec2 begin, vec2 end) {
        const auto corner = [&](float x, float y) { return vec3(place * vec4(from + vec2(x, y), 0, 1)); };
        batch.quad(
            {corner(begin.x, begin.y), corner(end.x, begin.y), corner(end.x, end.y), corner(begin.x, end.y)},
            line_color);
    };
    const vec2 size = high - low, step = (size - Padding) / static_cast<float>(GridSize);
    // The outer edges get no line: 6 cells on a width of 600 without padding give lines at 100 to
    // 500.
    for (int i = 1; i < GridSize; ++i) {
        const vec2 middle = Padding / 2 + static_cast<float>(i) * step;
        bar({middle.x - Thickness / 2, 0}, {middle.x + Thickness / 2, size.y});
        bar({0, middle.y - Thickness / 2}, {size.x, middle.y + Thickness / 2});
    }
}

}  // namespace vt::sliding_blocks
