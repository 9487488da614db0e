/*
 * Decides when the computer's fighter shoots and at what. Fixed steps add up the cooldown, and
 * when it is full PrepareToShoot picks a target by difficulty and chance, lets an incoming bullet
 * overrule it, and starts the shooting clip. The bullet itself leaves later, when that clip's
 * event reaches Fighter::Shoot, which then calls after_shot. As recoil is what moves the fighter,
 * a target is often chosen for where the shot will throw it. hasToRefreshCooldown carries the wish
 * for a quick second shot from the choice of target to after_shot.
 */
#include "games/action/duel/enemy.h"

#include <cmath>

#include "engine/physics/physics2.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/action/duel/aim.h"
#include "games/action/duel/game_manager.h"
#include "games/action/duel/player.h"
#include "games/action/duel/power_ups.h"
#include "games/action/duel/random_events.h"

namespace vt::duel {

void DuelmarkPlayerEnemy::StartGame() {
    const DuelmarkPlayerMenuSettings& settings = *DuelmarkPlayerMenuSettings::Instance();
    begin_character(settings.enemyIndex, "Enemy");
    difficulty = settings.difficulty;
    scoreCounter = first_of<DuelmarkPlayerScoreCounter>();
    powerUps = first_of<DuelmarkPlayerPowerUpManager>();
    pose(-180, true);
    // Until this runs, `player` is empty and health has not been filled, so isEnabled must stay
    // false for these 0.2 seconds: aiming and losing both use `player`.
    delay(0.2f, [this] {
        player = first_of<DuelmarkPlayerPlayer>();
        health = maxHealth;
    });
}

void DuelmarkPlayerEnemy::on_fixed_step() {
    if (!isEnabled) return;
    cooldown += Time::step();
    // Asked for again in later steps while the zone offers a shield, since GetShield refuses until
    // the wait after a lost one is over.
    if (isGettingShield && !hasShield) GetShield();
    if (cooldown >= shot_interval()) {
        // Reset at once, or the next step would aim again before the clip has fired. after_shot
        // sets it anew when the shot leaves.
        cooldown = 0;
        PrepareToShoot();
    }
    turn_back();
    damp();
    limit_speed();
    regenerate();
}

void DuelmarkPlayerEnemy::after_shot() {
    constexpr float refreshed = 0.1f;  // seconds until the next shot
    // Reads the flag and clears it in one go, so it speeds up one shot only. With an interval of 1
    // second the cooldown starts at 0.9, which leaves 0.1 to wait.
    cooldown = std::exchange(hasToRefreshCooldown, false) ? shot_interval() - refreshed : 0;
}

void DuelmarkPlayerEnemy::felt(float damage) {
    if (scoreCounter) scoreCounter->DamageDealt(damage);
}

void DuelmarkPlayerEnemy::lost() {
    player->Stop();
}

void DuelmarkPlayerEnemy::vanish() {
    Fighter::vanish();
    animator->set_enabled(false);
}

vec2 DuelmarkPlayerEnemy::random_target() const {
    const vec2 area = randomShotVector;
    const float x = Random::real(-area.x, area.x);
    return {x, Random::real(-area.y, area.y)};
}

vec2 DuelmarkPlayerEnemy::near_player(float offset) const {
    const vec2 exact = vec2(player->transform().position());
    // x is drawn in a statement of its own because C++ leaves the order of constructor arguments
    // open. This keeps the order of the two draws fixed.
    const float x = Random::real(-offset, offset);
    return exact + vec2(x, Random::real(-offset, offset));
}

void DuelmarkPlayerEnemy::PrepareToShoot() {
    vec2 target{0};
    // The upper bound is left out, so this is 0 to 99. Easy skips the shot for 0 to 10, shoots at
    // random for 11 to 40 and near the player from 41 on. Medium shoots at random for 0 to 15. A
    // skipped shot costs a whole interval, as the cooldown is already back at 0.
    const int chance = Random::range(0, 100);
    const bool easy = difficulty == "Easy";
    if (easy) {
        if (chance <= 10) return;
        target = chance >= 41 ? near_player(easyAccurateShotOffset) : random_target();
    } else if (difficulty == "Medium") {
        target = GoToPowerUpZone(chance >= 16 ? near_player(mediumAccurateShotOffset) : random_target());
    } else if (difficulty == "Hard") {
        target = GoToPowerUpZone(near_player(0));
    }
    if (const Object* bullet = GetClosestIncomingBullet(destroyIncomingBulletDistance))
        target = vec2(bullet->transform().position());
    vec2 direction = target - muzzle();
    // Easy turns the aim sideways to the bullet, so that recoil carries it out of the way. This
    // replaces the aim at the bullet that was set just before.
    if (easy)
        if (const Object* bullet = GetClosestIncomingBullet(dodgeIncomingBulletDistance))
            direction = FindPerpendicularDirection(muzzle() - vec2(bullet->transform().position()));
    aim_along(direction);
    animator->trigger(hasToRefreshCooldown ? "RefreshedShoot" : "Shoot");
}

vec2 DuelmarkPlayerEnemy::GoToPowerUpZone(vec2 targetPoint) {
    if (!powerUps->powerUpIsOn) return targetPoint;
    const Collider2::Bounds own = need<BoxCollider2>().bounds();
    const Collider2::Bounds zone = powerUps->need<CircleCollider2>().bounds();
    const bool inside = own.min.x <= zone.max.x && own.max.x >= zone.min.x && own.min.y <= zone.max.y &&
                        own.max.y >= zone.min.y;
    if (inside) return targetPoint;
    // Mirrors the zone's centre through the fighter, as the recoil goes against the shot. From (5,
    // 0) with the zone at (0, 0) the target is (10, 0), and the shot throws it towards the zone.
    if (difficulty == "Medium") return 2.0f * place() - vec2(powerUps->transform().position());
    hasToRefreshCooldown = true;
    // Hard mirrors the nearest point of the zone's box instead of its centre. From (5, 1) with a
    // box from -2 to 2 on both axes that point is (2, 1), so the target is (8, 1).
    return 2.0f * place() - glm::clamp(place(), zone.min, zone.max);
}

bool DuelmarkPlayerEnemy::is_incoming(Object& bullet, float maxDistance) const {
    constexpr float sight = 50;
    const vec2 from = vec2(bullet.transform().position());
    if (glm::distance(from, place()) >= maxDistance) return false;
    // The ray follows the bullet's flight, and the first thing it meets must be this fighter.
    // Something else on those layers in between means that the bullet is not coming for it.
    const Hit hit = Physics2::ray(from, bullet.need<Body2>().velocity(), sight, {.layers = enemyLayer});
    return hit && &hit.object() == &object();
}

Object* DuelmarkPlayerEnemy::GetClosestIncomingBullet(float maxDistance) {
    if (playerBullets.empty()) return nullptr;
    const auto distance = [&](const Object& bullet) {
        return glm::distance(vec2(bullet.transform().position()), place());
    };
    Object* closest = playerBullets.front().get();
    for (const Ref<Object>& bullet : playerBullets)
        if (distance(*bullet) < distance(*closest) && is_incoming(*bullet, maxDistance))
            closest = bullet.get();
    if (!is_incoming(*closest, maxDistance)) return nullptr;
    if (difficulty == "Hard") hasToRefreshCooldown = true;
    return closest;
}

vec2 DuelmarkPlayerEnemy::FindPerpendicularDirection(vec2 baseVector) const {
    // Only the signs of the step matter. Away from walls it is (0, 0), which counts the same as a
    // wall above or to the right.
    const vec2 moved = CheckIfNearWalls(place()) - place();
    return across(baseVector, moved.x >= 0 && moved.y >= 0);
}

vec2 DuelmarkPlayerEnemy::CheckIfNearWalls(vec2 targetPoint) const {
    const DuelmarkPlayerRandomEvents& events = *DuelmarkPlayerRandomEvents::find();
    // With either event on, walls are ignored and the point comes back unchanged, which
    // FindPerpendicularDirection reads as no wall near.
    if (events.CanTeleport || events.IsBouncy) return targetPoint;
    vec2 moved{0};
    const auto near = [&](const char* wall, int axis) {
        const vec2 at = vec2(find_object(wall)->transform().position());
        // Measured along one axis only: height for top and bottom, width for the sides. In a
        // corner two of the tests below can add up.
        return std::abs(at[axis] - place()[axis]) <= minimumDistanceFromWalls;
    };
    if (near("TopCollider", 1)) moved.y += 1;
    if (near("BottomCollider", 1)) moved.y -= 1;
    if (near("LeftCollider", 0)) moved.x -= 1;
    if (near("RightCollider", 0)) moved.x += 1;
    return moved == vec2(0) ? targetPoint : place() + moved;
}

}  // namespace vt::duel
