/*
 * Ends a flight that went wrong, by a hard contact or by leaving the bounds. Both ways switch off
 * and clear the trails, then have ObjectResetter put the plane back. The parts find each other
 * through need(), so they belong on one object together with its body and sound source.
 */
#include "games/action/flying/crash.h"

#include <cmath>

#include "engine/draw/line.h"
#include "engine/draw/screen_effects.h"
#include "engine/physics/body3.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/action/flying/tags.h"

namespace vt::flying {

void ObjectResetter::on_started() {
    position_ = transform().position();
    rotation_ = transform().rotation();
}

// Listeners to was_reset run last and find the object already in place and at rest.
void ObjectResetter::DelayedReset(float seconds) {
    delay(seconds, [this] {
        transform().set_position(position_);
        transform().set_rotation(rotation_);
        // Without this the body would carry its old speed and spin away from the start.
        need<Body3>().set_velocity(vec3(0));
        need<Body3>().set_turn_speed(vec3(0));
        was_reset();
    });
}

void AirplaneTrails::ActivateTrails() {
    trailsContainer->set_active(true);
}

void AirplaneTrails::DeactivateTrails() {
    trailsContainer->set_active(false);
}

void AirplaneTrails::ClearTrails() {
    for (Trail* trail : trailsContainer->all_in_children<Trail>(true)) trail->clear();
}

void CrashController::on_contact_enter(const Contact& contact) {
    // Only the speed along the contact's normal counts, so a graze weighs little. With a mass of 1
    // and the default limits, 8 along the normal is a hit, and 12 is a hit and a crash.
    const float impulse = std::abs(glm::dot(contact.relative_velocity, contact.normal)) * need<Body3>().mass;
    // The take-off platform is spared the hit only; a hard enough landing on it is still a crash.
    if (impulse > hitImpulse && contact.other.tag() != Tags::TakeOffPlatform) register_hit();
    if (impulse > crashImpulse) register_crash();
}

void CrashController::register_hit() {
    need<SoundSource>().play_once(crash);
    run(disturb_picture());
}

Sequence CrashController::disturb_picture() {
    // The scene has to hold such an effect.
    const Ref<NoiseAndScratches> effect = first_of<NoiseAndScratches>();
    effect->set_enabled(true);
    co_await seconds(1);
    effect->set_enabled(false);
}

void CrashController::register_crash() {
    need<SoundSource>().play_once(hit);
    need<AirplaneTrails>().DeactivateTrails();
    need<AirplaneTrails>().ClearTrails();
    need<ObjectResetter>().DelayedReset(0.4f);
}

void LevelBroundsTracker::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == levelBoundsTag) ++current_sensors_count_;
}

void LevelBroundsTracker::on_trigger_exit(const Contact& contact) {
    // Bounds may overlap: leaving one of two takes the count from 2 to 1 and nothing happens,
    // leaving the last one abandons the level. The tag is tested first, so other triggers leave
    // the count alone.
    if (contact.other.tag() == levelBoundsTag && --current_sensors_count_ <= 0) abandon_level();
}

void LevelBroundsTracker::abandon_level() {
    need<SoundSource>().play_once(resetSound);
    need<AirplaneTrails>().DeactivateTrails();
    need<AirplaneTrails>().ClearTrails();
    run(flash());
}

Sequence LevelBroundsTracker::flash() {
    // `left` shrinks by a share of itself, so this takes about 1.5 seconds.
    for (float left = 1; left > 0.1f; co_await end_of_frame()) {
        blend_bloom(2.5f, 0, 1.5f * Time::step());
        left -= left * 1.5f * Time::step();
    }
    // The plane jumps back while the picture is at its brightest; only then does the bloom return.
    need<ObjectResetter>().DelayedReset(0);
    co_await usual_bloom_.come_back();
}

}  // namespace vt::flying
