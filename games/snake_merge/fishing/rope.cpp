/*
 * Casts and winds the rope by scaling it, and lets the hook catch what it meets. While Fishing is
 * set the rope grows, until it reaches its limit or the hook touches something; clearing the flag
 * winds it back. It swings only up to rest_length, so a longer rope keeps its angle.
 */
#include "games/snake_merge/fishing/rope.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/snake_merge/fishing/fish.h"
#include "games/snake_merge/fishing/templates.h"

namespace vt::fishing {
namespace {

constexpr float out_speed = 2.5f;
constexpr float back_speed = 1.5f;
constexpr float longest = 4;
constexpr float shortest = 0.8f;

// Degrees from which on it is driven back.
constexpr float right_turn = 40;
constexpr float left_turn = -30;

}  // namespace

void FishingRope::on_frame() {
    float now = length();
    if (Fishing) now += out_speed * Time::step();
    if (now >= longest) Fishing = false;
    if (!Fishing && manage->Startgame) now = std::max(now - back_speed * Time::step(), shortest);
    transform().set_local_scale({1, now, 1});
    if (now <= rest_length) swing();
}

void FishingRope::swing() {
    if (angle_ >= right_turn) drive.up = false;
    if (angle_ <= left_turn) drive.up = true;
    // After a turn the old speed still prevails for 0.3 seconds, which carries the rope about 13.5
    // degrees past 40 or -30.
    angle_ += drive.advance(Time::step());
    transform().set_local_degrees({0, 0, angle_});
}

void FishingTarget::on_frame() {
    transform().set_local_scale({1, 1 / Rope->length(), 1});  // it keeps its size
    // When both are false nothing changes, so an empty hook can still catch a fish on its way
    // back.
    if (Rope->Fishing != Hunt) need<Collider2>().set_enabled(Rope->Fishing);
}

void FishingTarget::on_trigger_enter(const Contact& contact) {
    const std::string& other = contact.other.tag();
    if (other == tags::fish) {
        // The collider goes off no sooner than the next on_frame, so a second fish can touch the
        // hook before that.
        if (Hunt) return;  // another one was there first
        Hunt = true;
        Rope->Fishing = false;
        contact.other.need<FishingFish>().hang_on(*this);
    } else if (other == tags::black_fish) {
        manage->play("Eror");
        Rope->Fishing = false;
        shake(object(), 0.15f, 0.3f);
    }
}

}  // namespace vt::fishing
