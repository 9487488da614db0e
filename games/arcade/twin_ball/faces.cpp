/*
 * Draws the pieces of the course from code, frame by frame, as rounded plates and picture quads.
 * The helpers at the top take a world matrix, so a piece's details turn and move with it. Order is
 * what makes the look: later shapes cover earlier ones, and rims are simply larger dark shapes
 * laid underneath. A BlockFace has to be given its colour with show() before it is first drawn,
 * because drawing dereferences the shape picture found there.
 */
#include "games/arcade/twin_ball/faces.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/batch.h"
#include "engine/motion/tween.h"
#include "games/arcade/twin_ball/pictures.h"
#include "games/arcade/twin_ball/sections.h"

namespace vt::twin_ball {
namespace {

constexpr Color dark = Color::hex(0x141c33);
constexpr Color pale = Color::hex(0xf3f6fc);
constexpr float round_corner = 0.14f;

mat4 moved(const mat4& place, vec2 by) {
    return glm::translate(place, vec3(by, 0));
}

void plate(Batch& batch, const mat4& place, vec2 size, float radius, const Color& top, const Color& bottom) {
    batch.shape(place, {.size = size, .radius = radius, .top = top, .bottom = bottom});
}

/// A dark line around a light one, which stand out from every pattern.
void edged_plate(Batch& batch, const mat4& place, vec2 size, float radius) {
    // The dark plate is 0.05 larger in all, which is 0.025 on each side. The radius grows by the
    // same 0.025, which keeps the rim equally wide around the corners.
    plate(batch, place, size + 0.05f, radius + 0.025f, dark, dark);
    plate(batch, place, size, radius, Color::white, Color::white);
}

void picture_quad(Batch& batch, const mat4& place, const Picture& picture, float width, const Color& color) {
    const float half = width / 2;
    // Corners are worked out around the middle of the piece and then taken through its matrix, so
    // the picture follows its rotation.
    const auto corner = [&](float x, float y) { return vec3(place * vec4(x * half, y * half, 0, 1)); };
    batch.quad(picture, {corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)}, color);
}

}  // namespace

void BlockFace::show(const GameColor& look) {
    look_ = look;
    shape_ = shape_picture(look);
}

// Sends ring_ from 0 to 1 within 0.4 seconds. The end value 1 is also the resting value, at which
// draw() leaves the ring out, so nothing has to be switched off afterwards.
void BlockFace::ring() {
    change_value(
        *this, 0, 1, 0.4f, [this](float spread) { ring_ = spread; }, "ring");
}

void BlockFace::draw(Batch& batch, const View&) {
    constexpr float edge = 0.045f, gloss = 0.12f;
    const mat4& place = transform().world();
    // Drawn first, so the block hides the middle and only what reaches past it is seen. Halfway,
    // at 0.5, the ring is 0.65 larger than the block, its corner radius is 0.39 and its alpha 0.5.
    if (ring_ < 1) {
        const Color light = Color::white.with_alpha(1 - ring_);
        batch.shape(place, {.size = size + 0.1f + 1.1f * ring_,
                            .radius = round_corner + 0.5f * ring_,
                            .border = 0.1f,
                            .top = light,
                            .bottom = light});
    }
    edged_plate(batch, place, size, round_corner);
    // Leaves 0.045 of the white plate showing on each side; the radius shrinks by as much to stay
    // parallel to it.
    const vec2 inner = size - 2 * edge;
    plate(batch, place, inner, round_corner - edge, Color::lerp(look_.color, Color::white, 0.25f),
          look_.color);
    // The gloss strip is centred 0.09 below the inner top edge and is 0.12 high, so 0.03 of the
    // block's colour stays visible above it.
    plate(batch, moved(place, {0, inner.y / 2 - gloss * 0.75f}), {inner.x - 0.12f, gloss}, gloss / 2,
          Color::white.with_alpha(0.45f), Color::white.with_alpha(0.1f));
    picture_quad(batch, place, *shape_, 0.52f, look_.mark);
}

// Works in layers: dark thorns, the edged body, pale thorns, then the pale body. The second body
// covers the inner halves of the pale thorns and the white of the first, while the dark thorns,
// being 0.07 larger, remain as an outline around the pale ones.
void ObstacleFace::draw(Batch& batch, const View&) {
    constexpr float thorn = 0.15f, apart = 0.3f, stands_out = 0.08f;
    const mat4& place = transform().world();
    const vec2 inner = size - 2 * stands_out;
    // Squares on their corners, half of them below the body.
    const auto thorns = [&](float side, const Color& color) {
        for (int axis = 0; axis < 2; ++axis) {
            // Thorns are spread to fit the length instead of keeping exactly 0.3 apart. A side of
            // 2 gives 6.67, rounded to 7 thorns; a very short side still gets 2.
            const int count = std::max(static_cast<int>(std::round(inner[axis] / apart)), 2);
            for (int i = 0; i < 2 * count; ++i) {
                vec2 at;
                // i / 2 is the place along the side and the parity of i picks one of the two
                // opposite sides. With a count of 2 the thorns sit at -0.25 and 0.25 of the
                // length.
                at[axis] =
                    ((static_cast<float>(i / 2) + 0.5f) / static_cast<float>(count) - 0.5f) * inner[axis];
                at[1 - axis] = (i % 2 == 0 ? 0.5f : -0.5f) * inner[1 - axis];
                plate(batch, glm::rotate(moved(place, at), glm::radians(45.0f), vec3(0, 0, 1)), vec2(side),
                      0.015f, color, color);
            }
        }
    };
    thorns(thorn + 0.07f, dark);
    edged_plate(batch, place, inner, 0.1f);
    thorns(thorn, pale);
    plate(batch, place, inner, 0.08f, pale, Color::hex(0xc9d2e4));
    // The width alone decides the marking: narrower than piece_width gets the groove, anything
    // else the dark cross below.
    if (size.x < piece_width) {  // a rail, with a groove
        plate(batch, place, {0.07f, inner.y - 0.1f}, 0.035f, Color::hex(0x5d6b8c), Color::hex(0x5d6b8c));
        return;
    }
    for (const float turn : {45.0f, -45.0f})
        plate(batch, glm::rotate(place, glm::radians(turn), vec3(0, 0, 1)), {0.36f, 0.1f}, 0.04f, dark, dark);
}

void SwitcherFace::on_created() {
    // Looked up once instead of each frame. The order has to stay that of all_colors, since draw()
    // uses one index for both the shape and its colour.
    for (const GameColor& look : all_colors) shapes_.push_back(shape_picture(look));
}

void SwitcherFace::draw(Batch& batch, const View&) {
    constexpr float width = 0.8f, out = 0.19f;
    const mat4& place = transform().world();
    edged_plate(batch, place, vec2(width), width / 2);
    for (std::size_t i = 0; i < shapes_.size(); ++i) {
        // The places are a quarter turn apart, beginning at 45 degrees, then 135, so four shapes
        // go once around the disc.
        const float angle = glm::radians(45.0f + 90.0f * static_cast<float>(i));
        const mat4 at = moved(place, vec2(std::cos(angle), std::sin(angle)) * out);
        picture_quad(batch, at, *shapes_[i], 0.39f, dark);
        picture_quad(batch, at, *shapes_[i], 0.32f, all_colors[i].color);
    }
}

void FinishFace::draw(Batch& batch, const View&) {
    const mat4& place = transform().world();
    edged_plate(batch, place, size, 0.06f);
    // The tiles are half the height, which makes two rows. A band of 6 by 1 has tiles of 0.5 and
    // so 12 columns, centred from -2.75 to 2.75. Each column gets one dark tile, by turns above
    // and below; the light fields are the plate showing through.
    const float side = size.y / 2;
    const int columns = static_cast<int>(std::round(size.x / side));
    for (int column = 0; column < columns; ++column) {
        const vec2 at{(static_cast<float>(column) + 0.5f - static_cast<float>(columns) / 2) * side,
                      column % 2 == 0 ? side / 2 : -side / 2};
        plate(batch, moved(place, at), vec2(side - 0.04f), 0.03f, dark, dark);
    }
}

void LineFace::draw(Batch& batch, const View&) {
    constexpr float step = 0.8f, dash = 0.36f, reach = 4.5f;
    // The line itself stays put and only the start of the pattern follows the course. With the
    // course at -1.0 the remainder is -0.2 and the first dash is at -4.7. When the remainder wraps
    // around, the dashes shift by exactly one step, which can't be seen.
    const float begin = std::fmod(course->transform().position().y, step) - reach;
    for (float y = begin; y < reach; y += step) {
        const mat4 at = moved(transform().world(), {0, y});
        plate(batch, at, {0.1f, dash + 0.04f}, 0.05f, dark.with_alpha(0.55f), dark.with_alpha(0.55f));
        plate(batch, at, {0.06f, dash}, 0.03f, Color::white.with_alpha(0.85f),
              Color::white.with_alpha(0.85f));
    }
}

}  // namespace vt::twin_ball
