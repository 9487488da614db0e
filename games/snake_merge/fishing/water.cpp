/*
 * Draws a swaying picture and a moving water line, and gives bubbles and bones their short lives.
 * Both drawables work out their shape anew from the clock at every draw, so nothing has to be
 * stepped between frames. The two components instead pick a random value in on_started, book their
 * own removal there, and then move by the frame's step.
 */
#include "games/snake_merge/fishing/water.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/draw/sprite.h"
#include "engine/scene/object.h"
#include "engine/scene/time.h"

namespace vt::fishing {
namespace {

constexpr int pieces = 10;    // that a rippling picture is cut into
constexpr float bend = 2.5f;  // radians that the wave is behind at the right end

constexpr float wave_piece = 0.2f;
constexpr float shine_depth = 0.4f;  // of the light below the surface

constexpr float bubble_seconds = 3;
constexpr float bubble_fade = 0.4f;
constexpr float bone_seconds = 2;
constexpr float bone_sinking = 2;
constexpr float bone_turning = 50;

float wave(float x) {
    // The clock wraps at 20π, where both waves have made whole turns (1.7 × 10 = 17 and 2.3 × 10 =
    // 23), so the wrap doesn't show and the float stays small enough to be exact. Another speed
    // must keep this true.
    const auto now = static_cast<float>(std::fmod(Time::now(), 20 * std::numbers::pi));
    return 0.05f * std::sin(2.1f * x + 1.7f * now) + 0.035f * std::sin(3.7f * x - 2.3f * now);
}

}  // namespace

void Rippling::draw(Batch& batch, const View&) {
    if (!picture) return;
    const mat4& place = transform().world();
    const vec2 size{width, width * picture->size().y / picture->size().x};
    const vec2 low = -size * pivot;
    const vec2 uv_low = picture->uv_low();
    const vec2 uv_size = picture->uv_high() - uv_low;
    const auto time = static_cast<float>(std::fmod(Time::now() * pace, 2 * std::numbers::pi)) + phase;
    const auto edge = [&](int piece, float up) {
        const float share = static_cast<float>(piece) / pieces;
        // The square of the share holds the left end still: with width 1 and swing 0.08 the middle
        // moves at most 0.02 and the right end 0.08.
        const float shift = swing * width * share * share * std::sin(time - bend * share);
        return vec3(place * vec4(low.x + size.x * share, low.y + size.y * up + shift, 0, 1));
    };
    const auto uv = [&](int piece, float up) {
        return uv_low + uv_size * vec2(static_cast<float>(piece) / pieces, up);
    };
    for (int i = 0; i < pieces; ++i)
        batch.quad(picture->source(), {edge(i, 0), edge(i + 1, 0), edge(i + 1, 1), edge(i, 1)},
                   {uv(i, 0), uv(i + 1, 0), uv(i + 1, 1), uv(i, 1)}, Color::white);
}

void Surface::draw(Batch& batch, const View& view) {
    const vec3 middle = transform().position();
    const float half = view.pixels.x * view.unit_of_pixel / 2 + wave_piece;
    const auto point = [&](float x) { return middle + vec3(x, wave(x), 0); };
    const Color light = Color::white.with_alpha(0.5f);
    for (float x = -half; x < half; x += wave_piece) {
        const vec3 left = point(x), right = point(x + wave_piece), down(0, -shine_depth, 0);
        batch.quad({left + down, right + down, right, left},
                   std::array{light.with_alpha(0), light.with_alpha(0), light, light});
    }
    // The wide dark line goes first, so that the narrow white one lies on it and leaves a dark
    // edge.
    for (const auto& [width, color] :
         {std::pair(0.14f, Color::hex(0x12346e)), std::pair(0.08f, Color::white)}) {
        strip_.clear();
        // Runs one piece further than the quads, since a strip needs the end point of its last
        // piece too.
        for (float x = -half; x < half + wave_piece; x += wave_piece) strip_.add(point(x), width, color);
        strip_.draw(batch, view, false, false);
    }
}

void FishingGlobe::on_started() {
    Speed = Random::real(1, 1.5f);
    destroy(object(), bubble_seconds);
}

void FishingGlobe::on_frame() {
    // From 1 at 0.4 a second it reaches 0 after 2.5 seconds, before the bubble is removed at 3.
    Col = std::max(Col - bubble_fade * Time::step(), 0.0f);
    need<Sprite>().tint = Color::white.with_alpha(Col);
    transform().move({0, Speed * Time::step(), 0});
}

void FishingBone::on_started() {
    turning_ = Random::chance(0.5f) ? bone_turning : -bone_turning;
    destroy(object(), bone_seconds);
}

void FishingBone::on_frame() {
    transform().turn({0, 0, turning_ * Time::step()});
    transform().move({0, -bone_sinking * Time::step(), 0});
}

}  // namespace vt::fishing
