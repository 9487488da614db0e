/*
 * Moves the figure to its target each frame and carries out what others ask of it by name. The
 * constructor ties those names to methods, so a call by name reaches Die or Rescale without
 * knowing this class.
 */
#include "games/action/coin_bubble/coins/player.h"

#include "engine/scene/time.h"

namespace vt::coin_bubble {

DBXPlayer::DBXPlayer() {
    answer("Die", &DBXPlayer::Die);
    answer("Rescale", &DBXPlayer::Rescale);
    answer("SetSpeedMultiplier", &DBXPlayer::SetSpeedMultiplier);
    answer("ToggleImmortal", &DBXPlayer::ToggleImmortal);
    answer("ToggleKiller", &DBXPlayer::ToggleKiller);
}

void DBXPlayer::on_frame() {
    const vec3 place = transform().position();
    const bool there = targetPosition == place;
    animatorObject->set_switch("Speed", !there);
    if (there) return;  // it goes on looking where it went
    transform().look_at(targetPosition);
    transform().set_position(move_towards(place, targetPosition, moveSpeed * speedMultiplier * Time::step()));
}

void DBXPlayer::Die() {
    // isDead keeps a second touch from reporting the end of the game again.
    if (isImmortal || isDead) return;
    isDead = true;
    if (const Object* controller = find_tagged("GameController"))
        call_operation(*controller, "GameOver", 1.5f);
    create(deathEffect, transform().position(), transform().rotation());
    destroy(object());
}

void DBXPlayer::Rescale(float target) {
    run(rescale(target));
}

Sequence DBXPlayer::rescale(float target) {
    // Each step closes a share of the remaining difference, 10 percent for a step of 0.02 seconds.
    // That alone would never quite arrive, so the last step sets the target itself.
    for (float left = 1; left > 0;) {
        left -= Time::step();
        co_await next_fixed_step();
        const float scale = transform().local_scale().x;
        transform().set_local_scale(left > 0 ? scale + Time::step() * 5 * (target - scale) : target);
    }
}

void DBXPlayer::SetSpeedMultiplier(float multiplier) {
    speedMultiplier = multiplier;
    // Only a multiplier above 1 counts as flying; 1 or less puts the wings away again.
    animatorObject->set_switch("IsFlying", multiplier > 1);
    wings->set_active(multiplier > 1);
}

}  // namespace vt::coin_bubble
