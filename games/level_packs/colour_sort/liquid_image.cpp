/*
 * Draws a layer of liquid by cutting the outline of the glass with two lines. The outline is
 * turned into world space with the tube, while the lines take only their heights from the layer,
 * so the liquid stays level as the glass tilts. What is left is filled as a fan with a gradient,
 * gets a light band if it bears the surface, and last the sign of its colour at its centre of
 * area.
 */
#include "games/level_packs/colour_sort/liquid_image.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/object.h"
#include "hub/game.h"

namespace vt::colour_sort {
namespace {

constexpr int corner_points = 6;

/// A convex outline with room for what cutting adds.
struct Outline {
    // The glass has 14 points. A cut through a convex outline drops at least one and adds two, so
    // three cuts in a row lead to 17 at most; add() doesn't check.
    std::array<vec2, 2 * corner_points + 6> points;
    int count = 0;

    void add(vec2 point) { points[count++] = point; }
};

// Runs from the left rim down, along the ground and up to the right rim. The order matters, as
// cut() and fill() join neighbouring points.
Outline inside_of_glass() {
    Outline outline;
    outline.add({-glass::half_width, glass::rim});
    for (const float side : {-1.0f, 1.0f})
        for (int i = 0; i < corner_points; ++i) {
            const float share = static_cast<float>(i) / (corner_points - 1);
            const float angle = glm::radians(90 * (side < 0 ? share : 1 - share));
            outline.add({side * (glass::half_width - glass::corner * (1 - std::cos(angle))),
                         glass::ground + glass::corner * (1 - std::sin(angle))});
        }
    outline.add({glass::half_width, glass::rim});
    return outline;
}

/// An edge of the liquid: a line through `middle`.
struct Level {
    vec2 middle;
    float rise = 0;

    float above(vec2 point) const { return point.y - middle.y - rise * (point.x - middle.x); }
};

/// What of it lies on that side of a level: above (1) or below (-1).
Outline cut(const Outline& outline, const Level& level, float side) {
    Outline left;
    for (int i = 0; i < outline.count; ++i) {
        const vec2 point = outline.points[i];
        const vec2 next = outline.points[(i + 1) % outline.count];
        const float here = side * level.above(point);
        const float there = side * level.above(next);
        if (here >= 0) left.add(point);
        // Where the signs differ the edge crosses the line: with 1 here and -3 there, at 1 / (1 +
        // 3) = 0.25 of the way. A point right on the line has been added above and isn't added
        // twice.
        if (here * there < 0) left.add(glm::mix(point, next, here / (here - there)));
    }
    return left;
}

Color mixed(Color color, Color other, float share) {
    return Color::lerp(color, other, share).with_alpha(color.a);
}

/// Light at the surface, deeper towards the ground.
void fill(Batch& batch, const Outline& outline, Color top, Color bottom) {
    if (outline.count < 3) return;
    float low = outline.points[0].y, high = low;
    for (int i = 1; i < outline.count; ++i) {
        low = std::min(low, outline.points[i].y);
        high = std::max(high, outline.points[i].y);
    }
    const auto shade = [&](vec2 point) {
        // The lower bound keeps a flat outline from dividing by zero.
        return Color::lerp(bottom, top, (point.y - low) / std::max(high - low, 0.001f));
    };
    const vec2 first = outline.points[0];
    // Each quad covers two triangles of the fan around the first point. Of five points the second
    // quad has only one triangle left, so its last corner repeats.
    for (int i = 1; i + 1 < outline.count; i += 2) {
        const vec2 a = outline.points[i], b = outline.points[i + 1];
        const vec2 c = outline.points[std::min(i + 2, outline.count - 1)];
        batch.quad({vec3(first, 0), vec3(a, 0), vec3(b, 0), vec3(c, 0)},
                   {shade(first), shade(a), shade(b), shade(c)});
    }
}

/// Where it would balance.
vec2 centre(const Outline& outline) {
    const vec2 first = outline.points[0];
    vec2 sum(0);
    float weight = 0;
    for (int i = 1; i + 1 < outline.count; ++i) {
        const vec2 a = outline.points[i] - first, b = outline.points[i + 1] - first;
        // Twice the triangle's area; the factor cancels out when the sum is divided by the weight.
        // An outline with hardly any area would divide by nearly zero and returns its first point
        // instead.
        const float area = a.x * b.y - a.y * b.x;
        sum += (a + b) / 3.0f * area;
        weight += area;
    }
    return std::abs(weight) < 1e-5f ? first : first + sum / weight;
}

void draw_sign(Batch& batch, const Outline& outline, Liquid liquid, float height) {
    constexpr float largest = 0.62f * glass::size;
    // A whole layer, 1.1375 high, would allow 0.84, so the limit of 0.806 holds. Thinner layers
    // shrink their sign, and below a height of about 0.16 it vanishes.
    const float half = std::min(largest, height * 0.74f) / 2;
    const auto sign = hub::picture("colour_sort", "sign_" + std::to_string(liquid));
    if (!sign || half < 0.06f) return;
    const vec2 middle = centre(outline);
    batch.quad(*sign,
               {vec3(middle + vec2(-half, -half), 0), vec3(middle + vec2(half, -half), 0),
                vec3(middle + vec2(half, half), 0), vec3(middle + vec2(-half, half), 0)},
               Color::white);
}

}  // namespace

Color color_of(Liquid liquid) {
    constexpr std::uint32_t colors[] = {0xffffff, 0x52be52, 0x9b78de, 0xffc759, 0x5458d7,
                                        0xfc81ab, 0xdd7854, 0x63b9d7, 0x57cdb4, 0xcaca4f};
    // Liquid is the index itself, so it must lie between 0 and 9; the first entry stands for no
    // colour.
    return Color::hex(colors[liquid]);
}

void LiquidImage::draw(Batch& batch, const View&) {
    static const Outline inside = inside_of_glass();
    const mat4& place = tube->transform().world();
    Outline outline;
    for (int i = 0; i < inside.count; ++i) outline.add(vec2(place * vec4(inside.points[i], 0, 1)));
    const float middle = place[3].x;
    const Level low{{middle, transform().to_world(vec3(0)).y}, sway_below};
    const Level high{{middle, transform().to_world({0, glass::filled, 0}).y}, sway};
    if (high.middle.y - low.middle.y < 0.01f) return;
    // The lowest layer isn't cut from below, so it also fills the rounded ground.
    if (!lowest) outline = cut(outline, low, 1);
    outline = cut(outline, high, -1);
    const Color color = color_of(liquid);
    fill(batch, outline, mixed(color, Color::white, 0.12f), mixed(color, Color::black, 0.1f));
    // centre() reads the first point, so nothing may go on to the sign without an area.
    if (outline.count < 3) return;
    if (highest) {
        constexpr float surface = 0.11f;
        // The band runs parallel to the surface, so it sways with it.
        const Level below{high.middle - vec2(0, surface), sway};
        const Color light = mixed(color, Color::white, 0.55f);
        fill(batch, cut(outline, below, 1), light, light);
    }
    draw_sign(batch, outline, liquid, high.middle.y - low.middle.y);
}

}  // namespace vt::colour_sort
