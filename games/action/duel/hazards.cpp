/*
 * Moves, pushes and hurts the fighters by means other than aimed shots, through trigger contacts
 * and per-frame timers. The two kinds of wall share a rule: CanTeleport of the random events,
 * looked up one second after the start, decides whether the border lets a fighter through or holds
 * it. The volcano counts time in on_frame and spawns rocks, and each rock then deals with its own
 * hit and removes itself.
 */
#include "games/action/duel/hazards.h"

#include "engine/draw/camera.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/action/duel/bullet.h"
#include "games/action/duel/effects.h"
#include "games/action/duel/enemy.h"
#include "games/action/duel/random_events.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

/// A fighter's bullets that still fly may hit itself from now on.
void ChangeBulletTags(const std::string& playerTag) {
    // The fighter itself may carry this tag too, so objects without a bullet part keep theirs.
    for (Object* object : all_tagged(playerTag))
        if (object->get<DuelmarkPlayerBullet>()) object->set_tag("Bullet");
}

// The square root spreads the points evenly over the disc: a quarter of the draws give a radius
// below 0.5, as that part holds a quarter of the area. Without it they would crowd at the centre.
vec2 in_unit_circle() {
    const float angle = Random::real(0, 6.2831853f);
    return std::sqrt(Random::real(0, 1)) * vec2(std::cos(angle), std::sin(angle));
}

}  // namespace

void DuelmarkPlayerTeleportWalls::StartGame() {
    delay(1, [this] { re = DuelmarkPlayerRandomEvents::find(); });
}

void DuelmarkPlayerTeleportWalls::on_trigger_enter(const Contact& contact) {
    auto* fighter = contact.other.get<Fighter>();
    if (!fighter) return;
    ChangeBulletTags(contact.other.tag());
    const bool through = re->CanTeleport;
    const vec2 way = through ? maxTeleport : maxTeleport * multiplierToTeleportInBounds;
    Transform& place = fighter->transform();
    place.set_position(vec3(vec2(place.position()) + way, 0));
    if (!through) return;
    // The direction is opposite to the jump, so it points from the new side towards the middle.
    fighter->KnockBack(-maxTeleport, blastForce);
    hub::play("Whoosh", 0.6f, 1.4f);
}

void DuelmarkPlayerPushWalls::StartGame() {
    delay(1, [this] { re = DuelmarkPlayerRandomEvents::find(); });
}

void DuelmarkPlayerPushWalls::on_trigger_stay(const Contact& contact) {
    if (auto* fighter = contact.other.get<Fighter>())
        if (!re->CanTeleport) fighter->KnockBack(pushDirection, pushForce);
}

void DuelmarkPlayerRandomExplosion::on_trigger_enter(const Contact& contact) {
    if (auto* fighter = contact.other.get<Fighter>()) fighter->TakeDamage(damage);
}

// Starting again while active gives a fresh two seconds of shaking and a full timeBetween before
// the next rock.
void DuelmarkPlayerVolcano::StartVolcanoing() {
    isVolcanoing = true;
    shake = 2;
    timer = 0;
    hub::play("ExplosionBig", 0.7f);
}

void DuelmarkPlayerVolcano::on_frame() {
    constexpr float half_width = 11;
    // Set before the early return, so that the embers also stop once isVolcanoing is cleared.
    embers->rate = isVolcanoing ? 26 : 0;
    if (!isVolcanoing || Time::scale() == 0) return;
    if (shake > 0) {
        Transform& camera = Camera::main()->transform();
        const float x = in_unit_circle().x * shakeAmount;
        // The offset replaces x and y instead of adding to them, so the shaking can't make the
        // camera drift.
        camera.set_local_position({x, in_unit_circle().y * shakeAmount, camera.local_position().z});
        shake -= Time::step();
    }
    timer += Time::step();
    if (timer < timeBetween) return;
    timer = 0;
    // About three tries in four drop a rock: with timeBetween at 0.5 that is some 1.5 rocks a
    // second.
    if (Random::range(0, 100) >= 75) return;
    const vec2 from = vec2(transform().position()) + vec2(Random::real(-half_width, half_width), 0);
    Object& rock = spawn("DuelmarkRock", object(), from);
    rock.need<Body2>().set_velocity({0, -projectileSpeed});
    destroy(rock, 4);
}

// A rock breaks on a fighter or a bullet and falls on through anything else; only a fighter's
// touch pushes and hurts.
void DuelmarkPlayerVolcanoProjectile::on_trigger_enter(const Contact& contact) {
    auto* fighter = contact.other.get<Fighter>();
    const vec2 place = vec2(transform().position());
    if (fighter) push_fighters(place, blastRadius, blastForce, object().tag(), contact.other.tag());
    if (!fighter && !contact.other.get<DuelmarkPlayerBullet>()) return;
    if (fighter) fighter->TakeDamage(damage);
    explode(object(), place, 1.8f);
    hub::play("BreakStone", 0.7f);
    destroy(object());
}

void DuelmarkPlayerPlazmaBallDamage::on_frame() {
    if (isEnemy) time += Time::step();
}

// Time runs only during contact and is kept on leaving: after 0.3 seconds of touch, a later one
// needs just over 0.2 more to hurt.
void DuelmarkPlayerPlazmaBallDamage::on_trigger_stay(const Contact& contact) {
    if (contact.other.tag() != otherTag) return;
    isEnemy = true;
    if (time <= cooldown) return;
    if (auto* enemy = contact.other.get<DuelmarkPlayerEnemy>()) enemy->TakeDamage(damage);
    time = 0;
}

void DuelmarkPlayerPlazmaBallDamage::on_trigger_exit(const Contact& contact) {
    if (contact.other.tag() == otherTag) isEnemy = false;
}

// Only a scale of exactly -1 or 1 moves the bar; with any other it stays where it is.
void DuelmarkPlayerHitpointPositionScript::on_frame() {
    const float side = transform().local_scale().x;
    if (side == -1) transform().set_local_position(vec3(rightPos, 0));
    if (side == 1) transform().set_local_position(vec3(leftPos, 0));
}

}  // namespace vt::duel
