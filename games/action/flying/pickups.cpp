/*
 * Takes a ring from its start to its removal. It turns, and grows while growing is switched on,
 * until contact with the player collects it; collecting sends the event, sets the bloom and raises
 * the flag by which on_frame shrinks the ring and blends the bloom back. A delayed call then
 * removes the parts. The flags are raised in that order and not cleared again.
 */
#include "games/action/flying/pickups.h"

#include <glm/gtc/constants.hpp>

#include "engine/draw/particles.h"
#include "engine/draw/screen_effects.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/sound/sound_source.h"
#include "games/action/flying/birds.h"
#include "games/action/flying/tags.h"

namespace vt::flying {
namespace {

/// The light bursts right before the plane, which flies through it.
void throw_sparks(const Transform& plane) {
    throw_particles(plane.position() + plane.forward() * 20.0f, 50,
                    {.life = {0.5f, 1},
                     .speed = {8, 30},
                     .size = {0.9f, 2.2f},
                     .color = Color::hex(0xfffbe0),
                     .end_color = Color::hex(0xffc638, 0),
                     .gravity = vec3(0),
                     .drag = 1,
                     .deep = true});
}

void set_bloom(float intensity) {
    if (Bloom* bloom = Bloom::current()) bloom->intensity = intensity;
}

}  // namespace

void PickupSphere::on_started() {
    if (const Bloom* bloom = Bloom::current()) bloom_init_value_ = bloom->intensity;
    transform().set_local_rotation(random_turn());
}

void PickupSphere::on_frame() {
    if (is_destroyed_) return;
    const float step = Time::step();
    ring1->transform().turn({ringRotationSpeed * step, 0, 0});
    ring2->transform().turn({0, ringRotationSpeed * step, 0});
    vec3 scale = transform().local_scale();
    // The step is added after the test, so the scale may end slightly above maxScale. At 0.1 a
    // second, growing from 18 to 40 takes 220 seconds.
    if (growingEnabled && scale.x < maxScale) scale += growthSpeed * step;
    if (is_tweening_out_) {
        // A share of what is left: a step of 0.02 takes off a tenth. The cap at 1 keeps a long
        // frame from shooting past zero.
        const float share = std::min(step * 5, 1.0f);
        scale = glm::mix(scale, vec3(0), share);
        if (const Bloom* bloom = Bloom::current())
            set_bloom(glm::mix(bloom->intensity, bloom_init_value_, share));
    }
    transform().set_local_scale(scale);
}

void PickupSphere::on_trigger_enter(const Contact& contact) {
    // activated_ is raised at once, so a second contact while the ring shrinks doesn't count it
    // again.
    if (activated_ || contact.other.tag() != Tags::Player) return;
    throw_sparks(contact.other.transform());
    collect();
}

void PickupSphere::collect() {
    activated_ = true;
    OnCollectEvent();
    if (SoundSource* sound = object().get_in_parents<SoundSource>()) sound->play();
    is_tweening_out_ = true;
    set_bloom(0.5f);
    if (BoidMaster* birds = object().get_in_parents<BoidMaster>()) birds->neighborDistance = 250;
    // After a second less than a hundredth of the scale is left, so the parts vanish unnoticed.
    delay(1, [this] { destroy_visible_parts(); });
}

void PickupSphere::destroy_visible_parts() {
    // The blend in on_frame only comes near the first value, so it is set exactly here.
    set_bloom(bloom_init_value_);
    for (const Ref<Object>& part : {ring1, ring2, sphere}) destroy(*part);
    is_destroyed_ = true;
}

void Aerovane_PickUps::on_created() {
    constexpr int least = 10;
    const int all = object().child_count();
    // The cap keeps the loop within the children when there are fewer than ten.
    const int shown = std::min(Random::range(least, all), all);
    for (int i = 0; i < shown; ++i) object().child(i).set_active(true);
}

}  // namespace vt::flying
