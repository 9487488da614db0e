/*
 * Keeps up to eight companions floating beside a leader. join() fills the places in turn and then
 * starts again at the first, giving the friend there a new picture. on_late_frame() draws each one
 * towards its seat with a slight bob, and cheer() makes them all hop. `leader` must be set before
 * the first join().
 */
#include "games/chrome_hosted/stairvex/stairvex_friends.h"

#include <cmath>

#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "hub/game.h"

namespace vt::stairvex {
namespace {

constexpr int most = 8;
constexpr int order = 5;
constexpr float size = 0.56f;

/// On both sides by turns, lower than the step that the character stands on: nothing counts there any more.
vec3 seat(int place) {
    // Integer division makes pairs: places 0 and 1 sit 0.62 to the right and left, 2 and 3 sit
    // 1.16 out, 6 and 7 sit 2.24 out.
    const float out = 0.62f + 0.54f * static_cast<float>(place / 2);
    return {place % 2 ? -out : out, -0.7f, 0};
}

}  // namespace

void Stairvex_Friends::join(const std::string& picture) {
    // The ninth to join has joined_ 8 and gets place 0 again.
    const int place = joined_++ % most;
    if (place == static_cast<int>(friends_.size())) {
        Object& comer = Object::make("Friend", object());
        add_sprite(comer, nullptr, size, order);
        friends_.emplace_back(comer);
    }
    Object& comer = *friends_[place];
    comer.need<Sprite>().picture = hub::picture("stairvex", picture);
    // Five times as far out as the seat, 3.1 instead of 0.62 for the first; on_late_frame() then
    // brings it in.
    comer.transform().set_position(leader->transform().position() + seat(place) * vec3(5, 1, 1));
}

void Stairvex_Friends::cheer() {
    for (const Ref<Object>& each : friends_) punch_scale(*each, 0.35f, 0.4f);
}

void Stairvex_Friends::on_late_frame() {
    for (int i = 0; i < static_cast<int>(friends_.size()); ++i) {
        Transform& place = friends_[i]->transform();
        const float bob = 0.06f * std::sin(static_cast<float>(Time::now()) * 3 + static_cast<float>(i));
        const vec3 wanted = leader->transform().position() + seat(i) + vec3(0, bob, 0);
        // The outer ones come a little later.
        const float haste = 14 - static_cast<float>(i);
        // The share follows the length of the frame, so the pace is the same at any frame rate,
        // and it stays below 1, so nobody overshoots. At haste 14 and 1/60 s it is about 0.21.
        const float share = 1 - std::exp(-haste * Time::step());
        place.set_position(place.position() + (wanted - place.position()) * share);
    }
}

}  // namespace vt::stairvex
