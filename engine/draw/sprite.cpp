/*
 * Turns a picture into quads in the world. `draw` works out the rectangle around the pivot and the
 * picture's texture coordinates, then cuts both into matching parts for the chosen fill.
 * `draw_part` places each part with the object's matrix, while the radial fill goes to
 * `draw_radial`.
 */
#include "engine/draw/sprite.h"

#include <algorithm>
#include <utility>

#include "engine/draw/radial_fill.h"
#include "engine/scene/object.h"

namespace vt {
namespace {

constexpr float pixels_per_unit = 100;

}  // namespace

vec2 Sprite::drawn_size() const {
    // A picture of 200 x 100 pixels is 2 x 1 units by itself, and 3 x 1.5 with a size of {3, 0}.
    // Without a picture the pixels are 0, and the lower bound of 1 keeps the divisions valid.
    const vec2 pixels = picture ? picture->size() : vec2(0);
    if (size.x > 0 && size.y > 0) return size;
    if (size.x > 0) return {size.x, size.x * pixels.y / std::max(pixels.x, 1.0f)};
    if (size.y > 0) return {size.y * pixels.x / std::max(pixels.y, 1.0f), size.y};
    return pixels / pixels_per_unit;
}

void Sprite::draw_part(Batch& batch, const mat4& place, vec2 low, vec2 high, vec2 uv_low,
                       vec2 uv_high) const {
    // The matrix's columns are the object's axes and position. A sprite is flat, so the third axis
    // isn't needed.
    const vec3 right = vec3(place[0]);
    const vec3 up = vec3(place[1]);
    const vec3 origin = vec3(place[3]);
    const vec3 left_edge = origin + right * low.x;
    const vec3 right_edge = origin + right * high.x;
    batch.quad(
        picture->source(),
        {left_edge + up * low.y, right_edge + up * low.y, right_edge + up * high.y, left_edge + up * high.y},
        {uv_low, {uv_high.x, uv_low.y}, uv_high, {uv_low.x, uv_high.y}}, tint, glow);
}

void Sprite::draw(Batch& batch, const View&) {
    if (!picture || tint.a <= 0) return;
    const mat4& place = object().transform().world();
    const vec2 whole = drawn_size();
    // With the pivot at 0.5, a size of 2 x 1 reaches from (-1, -0.5) to (1, 0.5).
    const vec2 low = -whole * pivot;
    const vec2 high = low + whole;
    vec2 uv_low = picture->uv_low();
    vec2 uv_high = picture->uv_high();
    if (flip_x) std::swap(uv_low.x, uv_high.x);
    if (flip_y) std::swap(uv_low.y, uv_high.y);

    if (fill == Fill::whole) return draw_part(batch, place, low, high, uv_low, uv_high);
    if (fill == Fill::radial) return draw_radial(batch, picture.get(), place, low, high, amount, tint);
    if (fill == Fill::tiled) {
        // The lower bound keeps the steps above 0, so the loops end. The small tolerance in their
        // conditions avoids a sliver of a tile from rounding.
        const vec2 one = glm::max(tile, vec2(0.001f));
        for (float y = low.y; y < high.y - 1e-4f; y += one.y)
            for (float x = low.x; x < high.x - 1e-4f; x += one.x) {
                const vec2 end = glm::min(vec2(x, y) + one, high);
                // The last tile is cut, not squeezed: 2.5 units with tiles of 1 end in a tile half
                // as wide that shows half of the picture.
                const vec2 share = (end - vec2(x, y)) / one;
                draw_part(batch, place, {x, y}, end, uv_low, uv_low + (uv_high - uv_low) * share);
            }
        return;
    }
    const vec2 pixels = picture->size();
    const vec2 edge_low = vec2(border.x, border.y);
    const vec2 edge_high = vec2(border.z, border.w);
    // Four stops on each axis make nine parts. The corners keep their size, 0.2 units for a border
    // of 20 pixels at a scale of 0.01, and the parts between them stretch. `uv_stops` cuts the
    // picture at the same borders, as shares of its pixels.
    const vec2 stops[] = {low, low + edge_low * border_scale, high - edge_high * border_scale, high};
    const vec2 uv_stops[] = {uv_low, uv_low + (uv_high - uv_low) * edge_low / pixels,
                             uv_high - (uv_high - uv_low) * edge_high / pixels, uv_high};
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x)
            draw_part(batch, place, {stops[x].x, stops[y].y}, {stops[x + 1].x, stops[y + 1].y},
                      {uv_stops[x].x, uv_stops[y].y}, {uv_stops[x + 1].x, uv_stops[y + 1].y});
}

Sprite& add_sprite(Object& object, std::shared_ptr<const Picture> picture, float width, int order_in_layer) {
    return object.add<Sprite>([&](Sprite& sprite) {
        sprite.picture = std::move(picture);
        sprite.size = {width, 0};
        sprite.order_in_layer = order_in_layer;
    });
}

Sprite& add_sprite(Object& parent, std::string name, vec2 place, std::shared_ptr<const Picture> picture,
                   float width, int order_in_layer) {
    Object& child = Object::make(std::move(name), parent);
    child.transform().set_local_position(vec3(place, 0));
    return add_sprite(child, std::move(picture), width, order_in_layer);
}

}  // namespace vt
