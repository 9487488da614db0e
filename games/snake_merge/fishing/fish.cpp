/*
 * Moves fish across the pond and swaps a caught one for a hooked one. The hook calls hang_on,
 * which makes the replacement and asks for a fresh fish; the hooked one then follows Target until
 * it meets a black fish or the boat. Both ends go through leave_hook, which clears Hunt so that
 * the rope can be cast again.
 */
#include "games/snake_merge/fishing/fish.h"

#include "engine/motion/animator.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/snake_merge/fishing/templates.h"

namespace vt::fishing {
namespace {

constexpr float turning_point = 5;  // on both sides
constexpr float eating_seconds = 2;

// On the hook a fish hangs head up; it wriggles between these angles.
constexpr float wriggle_speed = 250;
constexpr float lowest_angle = 200;
constexpr float highest_angle = 320;

/// All pictures face left.
void patrol(Transform& fish, Drive& drive) {
    vec3 place = fish.local_position();
    if (std::abs(place.x) >= turning_point) {
        // The side decides the way, not a toggle, since the fish stays past the limit for several
        // frames: at a top speed of 2 it drifts about 0.4 further before it turns back.
        drive.up = place.x < 0;
        fish.set_local_scale({drive.up ? -1 : 1, 1, 1});
    }
    place.x += drive.advance(Time::step());
    fish.set_local_position(place);
}

}  // namespace

void FishingFish::on_frame() {
    patrol(transform(), drive);
}

void FishingFish::hang_on(FishingTarget& hook) {
    make_hooked_fish(hook, transform().position(), num);
    hook.manage->Supply();
    destroy(object());
}

void FishingFish2::on_late_frame() {
    // Done late, so that the rope has already moved the hook this frame.
    transform().set_position(Target->transform().position());
    if (angle_ <= lowest_angle) up_ = true;
    if (angle_ >= highest_angle) up_ = false;
    angle_ += (up_ ? wriggle_speed : -wriggle_speed) * Time::step();
    transform().set_local_degrees({0, 0, angle_});
}

void FishingFish2::on_trigger_enter(const Contact& contact) {
    const std::string& other = contact.other.tag();
    if (other == tags::black_fish) {
        Target->manage->play("Eat");
        make_bones(transform().position());
        leave_hook();
    } else if (other == tags::boat) {
        Target->manage->add_point();
        // Reads the fish's picture and place, so it comes before leave_hook destroys it.
        leap_aboard(object(), contact.other);
        leave_hook();
    }
}

void FishingFish2::leave_hook() {
    Target->Hunt = false;
    destroy(object());
}

void FishingBlackfish::on_frame() {
    if (!Hunt) patrol(transform(), drive);
}

void FishingBlackfish::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != tags::hooked_fish) return;
    set_eating(true);
    delay(eating_seconds, [this] { set_eating(false); });
}

void FishingBlackfish::set_eating(bool eating) {
    Hunt = eating;
    need<Animator>().set_switch("Run", eating);
}

}  // namespace vt::fishing
