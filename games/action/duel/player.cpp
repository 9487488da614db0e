/*
 * Runs the finger-controlled fighter in matches, the tutorial and the character select. While the
 * finger is down, on_frame turns its position into a world point once shot_interval() has passed;
 * RotateToShoot then restarts that wait, aims and triggers the animation. The hooks fired, felt
 * and lost pass bullets, damage and defeat on to the enemy, the score and the end of the match.
 * The enemy is looked up shortly after StartGame, not within it.
 */
#include "games/action/duel/player.h"

#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/scene/time.h"
#include "games/action/duel/bullet.h"
#include "games/action/duel/enemy.h"
#include "games/action/duel/game_manager.h"

namespace vt::duel {
namespace {

const DuelmarkPlayerMenuSettings& settings() {
    return *DuelmarkPlayerMenuSettings::Instance();
}

}  // namespace

void DuelmarkPlayerPlayer::on_started() {
    if (settings().in_match()) StartGame();
    if (settings().in_character_select()) StartCharacterSelect();
}

void DuelmarkPlayerPlayer::StartGame() {
    // The tutorial takes character 0, whatever was chosen in the menu.
    begin_character(settings().in_tutorial() ? 0 : settings().chosen_character(), "Player");
    scoreCounter = first_of<DuelmarkPlayerScoreCounter>();
    pose(0, false);
    damageOverlay = find_object("DamageOverlay");
    delay(0.2f, [this] { FindHealthSliders(); });
}

void DuelmarkPlayerPlayer::FindHealthSliders() {
    enemy = first_of<DuelmarkPlayerEnemy>();
    health = maxHealth;
}

void DuelmarkPlayerPlayer::StartCharacterSelect() {
    pose(0, false);
    healthBar->set_active(false);
    object().set_tag("Player");
    // Counts fireRate seconds as already waited, so the first shot needn't start from zero.
    cooldown = fireRate;
}

void DuelmarkPlayerPlayer::on_frame() {
    if (!isEnabled || Time::scale() == 0) return;  // a pause neither heals nor brakes
    cooldown += Time::step();
    if (isGettingShield && !hasShield) GetShield();
    const Pointer& finger = Input::pointer();
    if (finger.down && cooldown > shot_interval())
        RotateToShoot(vec2(Camera::main()->to_world(finger.position)));
    damp();
    turn_back();
    limit_speed();
    regenerate();
}

void DuelmarkPlayerPlayer::RotateToShoot(vec2 point) {
    // Reset here and not in on_frame, so that a direct call restarts the wait too.
    cooldown = 0;
    aim_along(point - muzzle());
    animator->trigger("Shoot");
}

void DuelmarkPlayerPlayer::fired(DuelmarkPlayerBullet& bullet) {
    if (settings().in_match()) enemy->playerBullets.emplace_back(bullet.object());
}

bool DuelmarkPlayerPlayer::in_arena() const {
    return settings().in_match() || settings().in_tutorial();
}

void DuelmarkPlayerPlayer::felt(float damage) {
    damageOverlay->need<Animator>().trigger("DamageOverlayTrigger");
    if (scoreCounter) scoreCounter->DamageTaken(damage);
}

void DuelmarkPlayerPlayer::lost() {
    if (!settings().in_tutorial()) Stop();
}

void DuelmarkPlayerPlayer::Stop() {
    // The casts give the list one element type. Both fighters are halted before EndGame, but one
    // with health left stays in sight.
    for (Fighter* fighter : {static_cast<Fighter*>(enemy.get()), static_cast<Fighter*>(this)}) {
        fighter->isEnabled = false;
        fighter->stand_still();
        if (fighter->health <= 0) fighter->vanish();
    }
    first_of<DuelmarkPlayerGameManager>()->EndGame();
}

}  // namespace vt::duel
