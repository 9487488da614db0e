/*
 * Turns pictures and round boxes into quads and shapes for the batch. Image::draw() picks a way by
 * its fill, and all but the radial one end in draw_area(), which pairs a rectangle with the share
 * of the picture that belongs on it. RoundBox lays up to four shapes over one another, the
 * hindmost first.
 */
#include "engine/ui/image.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/radial_fill.h"

namespace vt {

/// Draws a part of the picture, given as shares from its lower left corner.
void Image::draw_area(Batch& batch, const mat4& place, vec2 low, vec2 high, vec2 share_low,
                      vec2 share_high) const {
    // The corners run from the lower left against the clock, and the picture's coordinates below
    // must keep the same order.
    const std::array<vec3, 4> corners = {
        vec3(place * vec4(low, 0, 1)), vec3(place * vec4(high.x, low.y, 0, 1)),
        vec3(place * vec4(high, 0, 1)), vec3(place * vec4(low.x, high.y, 0, 1))};
    if (!picture) return batch.quad(corners, {tint, tint, tint, tint});
    const vec2 uv = picture->uv_low();
    const vec2 span = picture->uv_high() - uv;
    // The picture may be only a part of its source: a share of 0.5 between 0.5 and 0.75 lands at
    // 0.625.
    const vec2 a = uv + span * share_low;
    const vec2 b = uv + span * share_high;
    batch.quad(picture->source(), corners, {a, {b.x, a.y}, b, {a.x, b.y}}, tint);
}

void Image::draw(Batch& batch, const mat4& place, float, bool) {
    if (tint.a <= 0) return;
    auto [low, high] = area();
    const vec2 size = high - low;
    if (size.x <= 0 || size.y <= 0) return;
    const float share = std::clamp(amount, 0.0f, 1.0f);
    // The picture is cut, not squeezed: an amount of 0.25 on a width of 200 shows its left quarter
    // on 50 units.
    if (fill == Fill::horizontal)
        return draw_area(batch, place, low, {low.x + size.x * share, high.y}, {0, 0}, {share, 1});
    if (fill == Fill::vertical)
        return draw_area(batch, place, low, {high.x, low.y + size.y * share}, {0, 0}, {1, share});
    if (fill == Fill::radial) return draw_radial(batch, picture.get(), place, low, high, amount, tint);
    // Without a picture, tiles and slices become a plain rectangle too, as the code further down
    // needs the picture's size.
    if (!picture || fill == Fill::whole) {
        if (picture && keep_proportions) {
            // The smaller ratio fits both ways: 200 by 100 in a square of 100 gives 100 by 50,
            // centred.
            const vec2 fitting =
                picture->size() * std::min(size.x / picture->size().x, size.y / picture->size().y);
            low = (low + high - fitting) * 0.5f;
            high = low + fitting;
        }
        return draw_area(batch, place, low, high, {0, 0}, {1, 1});
    }
    if (fill == Fill::tiled) {
        // A tile is at least one unit, or the loops would take countless steps, and with a tile of
        // 0 never end.
        const vec2 tile = glm::max(picture->size() * pixel, vec2(1));
        // The small allowance keeps rounding from adding a sliver of a tile at the end.
        for (float y = low.y; y < high.y - 0.001f; y += tile.y)
            for (float x = low.x; x < high.x - 0.001f; x += tile.x) {
                // The last tile is cut at the edge: tiles of 40 on a width of 100 leave 20, which
                // shows half the picture.
                const vec2 end = glm::min(vec2(x, y) + tile, high);
                draw_area(batch, place, {x, y}, end, {0, 0}, (end - vec2(x, y)) / tile);
            }
        return;
    }
    // Borders shrink together when the rectangle is too small for them.
    const vec2 edges = vec2(border.x + border.z, border.y + border.w) * pixel;
    // One factor serves both directions, so corners keep their shape. Borders of 30 and 30 on a
    // width of 45 shrink by 0.75 to 22.5 each and leave no middle.
    const float shrink =
        std::min({1.0f, size.x / std::max(edges.x, 0.001f), size.y / std::max(edges.y, 0.001f)}) * pixel;
    const std::array<vec2, 4> stops = {low, low + vec2(border.x, border.y) * shrink,
                                       high - vec2(border.z, border.w) * shrink, high};
    // These match the stops one by one. They don't shrink, so a smaller corner still shows its
    // whole picture.
    const std::array<vec2, 4> shares = {vec2(0), vec2(border.x, border.y) / picture->size(),
                                        1.0f - vec2(border.z, border.w) / picture->size(), vec2(1)};
    for (std::size_t y = 0; y < 3; ++y)
        for (std::size_t x = 0; x < 3; ++x)
            draw_area(batch, place, {stops[x].x, stops[y].y}, {stops[x + 1].x, stops[y + 1].y},
                      {shares[x].x, shares[y].y}, {shares[x + 1].x, shares[y + 1].y});
}

void RoundBox::draw(Batch& batch, const mat4& place, float, bool) {
    const vec2 size = rect().size();
    if (size.x <= 0 || size.y <= 0) return;
    const mat4 middle = glm::translate(place, vec3(rect().centre(), 0));
    // Fully pressed, three tenths of the lip remain: 3 of 10.
    const float standing = lip * (1 - 0.7f * pressed);
    const auto shade = [this](const Color& color) {
        const float left = 1 - 0.1f * pressed;
        return Color(color.r * left, color.g * left, color.b * left, color.a);
    };
    // The shadow sinks by the lip's height, since it belongs to the lower edge of the whole thing.
    if (shadow > 0 && shadow_color.a > 0)
        batch.shape(glm::translate(middle, vec3(shadow_offset - vec2(0, standing), 0)),
                    {.size = size,
                     .radius = radius,
                     .softness = shadow,
                     .top = shadow_color,
                     .bottom = shadow_color});
    // Higher by the lip and moved down by half of it, its upper edge meets the face's and only the
    // lower one sticks out.
    if (standing > 0)
        batch.shape(
            glm::translate(middle, vec3(0, -standing / 2, 0)),
            {.size = size + vec2(0, standing), .radius = radius, .top = lip_color, .bottom = lip_color});
    if (top.a > 0 || bottom.a > 0)
        batch.shape(middle, {.size = size, .radius = radius, .top = shade(top), .bottom = shade(bottom)});
    if (border > 0)
        batch.shape(
            middle,
            {.size = size, .radius = radius, .border = border, .top = border_color, .bottom = border_color});
}

}  // namespace vt
