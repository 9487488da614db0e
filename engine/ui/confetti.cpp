/*
 * Computes the whole flight of the paper from the age alone; no piece has a state of its own.
 * on_frame() lets the age grow in real time and destroys the object at the end, and draw() works
 * out place, turn and colour of each piece anew from its index.
 */
#include "engine/ui/confetti.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/time.h"
#include "engine/ui/look.h"

namespace vt {
namespace {

constexpr int pieces = 90;
constexpr float lifetime = 3.2f;
constexpr float fade = 0.6f;
constexpr float drag = 1.6f;
constexpr float gravity = 900;
constexpr vec2 paper{26, 16};
constexpr Color colors[] = {look::gold, look::accent,         look::good,
                            look::bad,  Color::hex(0xb37cff), Color::white};

/// 0 to 1, always the same for a piece and a property: the games' own dice stay untouched.
float dice(int piece, int property) {
    // The large factor leaves a fraction that looks random. Seven numbers a piece keep the
    // properties of neighbours apart, as long as a property stays below 7.
    const float value = std::sin(static_cast<float>(piece * 7 + property) * 12.9898f) * 43758.547f;
    return value - std::floor(value);
}

}  // namespace

void Confetti::on_frame() {
    age_ += Time::real_step();
    if (age_ > lifetime) destroy(object());
}

void Confetti::draw(Batch& batch, const mat4& place, float, bool) {
    const auto [low, high] = area();
    const vec2 size = high - low;
    // The way covered at a starting speed of 1 that the drag eats up. It is about 0.5 after one
    // second and never passes 1 / 1.6 = 0.625.
    const float slowed = (1 - std::exp(-drag * age_)) / drag;
    // Full until 2.6 seconds, then falling: at 2.9 it is 0.3 / 0.6 = 0.5.
    const float alpha = std::clamp((lifetime - age_) / fade, 0.0f, 1.0f);
    for (int i = 0; i < pieces; ++i) {
        const float side = i % 2 ? 1.0f : -1.0f;
        // Odd pieces start at the right and even ones at the left, so the sideways speed is turned
        // against the side to send them inwards.
        const vec2 speed(-side * size.x * (0.1f + 0.9f * dice(i, 0)), size.y * (1.1f + 1.5f * dice(i, 1)));
        // The speed at which drag and gravity balance, 562.5 at a middling throw. The height below
        // rises by the slowed start and loses this speed times the age.
        const float fall = gravity * (0.7f + 0.6f * dice(i, 2)) / drag;
        const vec2 at = (low + high) * 0.5f + vec2(side * size.x / 2 + speed.x * slowed +
                                                       30 * std::sin(age_ * 3 + static_cast<float>(i)),
                                                   -size.y / 2 + (speed.y + fall) * slowed - fall * age_);
        const float turn = age_ * (2 + 5 * dice(i, 3)) + static_cast<float>(i);
        const vec2 along = vec2(std::cos(turn), std::sin(turn)) * paper.x * 0.5f;
        // It tumbles: seen from the edge, it is thin.
        const vec2 across =
            vec2(-std::sin(turn), std::cos(turn)) * paper.y * std::cos(age_ * (4 + 4 * dice(i, 4)));
        const auto corner = [&](vec2 offset) { return vec3(place * vec4(at + offset, 0, 1)); };
        const Color color = colors[static_cast<std::size_t>(i) % std::size(colors)].with_alpha(alpha);
        batch.quad(
            {corner(-along - across), corner(along - across), corner(along + across), corner(across - along)},
            {color, color, color, color});
    }
}

}  // namespace vt
