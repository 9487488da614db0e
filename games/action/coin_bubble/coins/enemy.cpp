/*
 * Steers a creature towards random places in the play area and passes its touches on. Once the
 * spawn animation is over, each frame steps it ahead, turns it a little and counts down to the
 * next target. Until then it is not moved, and its touches have no effect.
 */
#include "games/action/coin_bubble/coins/enemy.h"

#include "engine/motion/animator.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/action/coin_bubble/common/sounds.h"

namespace vt::coin_bubble {

void DBXEnemy::on_started() {
    change_target();
}

void DBXEnemy::change_target() {
    changeTargetTimeCount = changeTargetTime;
    targetPosition = gameAreaLimits.any_place();
}

void DBXEnemy::on_frame() {
    Animator& animator = need<Animator>();
    if (isSpawning && animator.current() == "Spawn") return;
    // Cleared for good: a later state named Spawn would not hold the creature again.
    isSpawning = false;
    const float distance = glm::distance(transform().position(), targetPosition);
    const bool walks = distance > 0.1f;
    animator.set_switch("Speed", walks);
    if (walks) transform().move(transform().forward() * moveSpeed * Time::step());
    const vec3 way = targetPosition - transform().position();
    const float heading = glm::degrees(std::atan2(way.x, way.z));
    // About 28.6 degrees a second, so roughly 0.48 in a frame at 60 frames a second.
    const float turn = glm::degrees(0.5f) * Time::step();
    // Exactly on the target there is no direction to turn to, so the heading stays.
    if (way != vec3(0)) transform().set_degrees({0, turn_towards(transform().degrees().y, heading, turn), 0});
    if (changeTargetTimeCount <= 0)
        change_target();
    else
        changeTargetTimeCount -= Time::step();
}

void DBXEnemy::on_trigger_enter(const Contact& contact) {
    if (isSpawning || contact.other.tag() != touchTargetTag) return;
    call_touch_functions(touchFunctions, contact.other);
    play_on(effects_tag, soundHitTarget);
}

}  // namespace vt::coin_bubble
