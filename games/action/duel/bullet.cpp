/*
 * Decides what a bullet does to whatever it touches. A contact is first sorted by the menu's
 * state: in a match or tutorial it goes to hit, which pushes fighters, bounces, passes through or
 * ends the bullet with damage; in character select only walls end it. Tags carry the sides, so
 * changing a bullet's tag changes both whom it spares and, through BulletLook, its picture.
 */
#include "games/action/duel/bullet.h"

#include "engine/physics/contact.h"
#include "engine/physics/physics2.h"
#include "games/action/duel/aim.h"
#include "games/action/duel/effects.h"
#include "games/action/duel/enemy.h"
#include "games/action/duel/random_events.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

template <class... Tags>
bool is_one_of(const std::string& tag, Tags... tags) {
    return ((tag == tags) || ...);
}

}  // namespace

void push_fighters(vec2 place, float radius, float force, const std::string& tag,
                   const std::string& touched) {
    // Two things with the same tag push nobody, such as a bullet tagged "Enemy" that touches the
    // enemy itself.
    if (tag == touched && !is_one_of(touched, "Wall", "SpawnedWall")) return;
    std::vector<Collider2*> near;
    Physics2::in_circle(place, radius, near);
    for (const Collider2* collider : near)
        if (auto* fighter = collider->get<Fighter>())
            fighter->KnockBack(vec2(fighter->transform().position()) - place, force);
}

void DuelmarkPlayerBullet::on_trigger_enter(const Contact& contact) {
    HandleCollision(contact.other);
}

void DuelmarkPlayerBullet::HandleCollision(Object& other) {
    if (is_one_of(other.name(), "PowerUpManager", "PlazmaBall(Clone)")) return;
    const DuelmarkPlayerMenuSettings& settings = *DuelmarkPlayerMenuSettings::Instance();
    if (settings.in_match() || settings.in_tutorial()) return hit(other);
    if (settings.in_character_select() && other.tag() == "Wall") Destroy();
}

void DuelmarkPlayerBullet::hit(Object& other) {
    if (!randomEvents) randomEvents = DuelmarkPlayerRandomEvents::find();
    const std::string& tag = object().tag();
    const std::string& touched = other.tag();
    auto* fighter = other.get<Fighter>();
    // This comes before the test for passing, so a bullet can push fighters near something that it
    // then flies through. While walls are bouncy, only contact with a fighter pushes.
    if ((!randomEvents->IsBouncy || fighter) && !is_one_of(touched, "TeleportWall", "", "PushWalls"))
        push_fighters(vec2(transform().position()), blastRadius, blastForce, tag, touched);

    if (touched == "Wall" && randomEvents->IsBouncy) {
        // From the first bounce on it belongs to neither side. The return keeps it alive and skips
        // the damage.
        object().set_tag("Bullet");
        if (is_one_of(other.name(), "TopCollider", "BottomCollider")) BounceBullet(1, {1, -1});
        if (is_one_of(other.name(), "LeftCollider", "RightCollider")) BounceBullet(-1, {-1, 1});
        return;
    }
    // Its own side and these objects let it through. The exception is "Bullet": two bounced
    // bullets have equal tags and still end each other.
    const bool passes =
        tag == touched || is_one_of(touched, "PushWalls", "RandomExplosion", "PreExplosion", "PlazmaBall");
    if (passes && touched != "Bullet") return;
    if (fighter) fighter->TakeDamage(damage);
    if (touched == "SpawnedWalls") {
        hub::play("BreakStone", 0.7f);
        splinter(other, other.need<BoxCollider2>().size.x);
        destroy(other);
    }
    // At the teleport trigger it disappears without an explosion.
    if (touched != "TeleportWall") burst();
    RemoveFromPlayerList();
    destroy(object());
}

// Mirrors the bullet along with its flight. One that flies at 30 degrees into the right wall must
// leave at 150: its angle becomes -30 and its x scale is negated, which together point to 150. At
// the upper wall the angle of -30 alone is enough.
void DuelmarkPlayerBullet::BounceBullet(float xScaleModifier, vec2 speedModifier) {
    hub::play("Snap", 0.4f);
    const vec3 scale = transform().local_scale();
    transform().set_local_scale({scale.x * xScaleModifier, scale.y, scale.z});
    transform().set_local_degrees({0, 0, -transform().local_degrees().z});
    Body2& body = need<Body2>();
    body.set_velocity(body.velocity() * speedModifier);
    flash(object(), vec2(transform().position()), angle_of(body.velocity()));
}

void DuelmarkPlayerBullet::burst() {
    explode(object(), vec2(transform().position()), 1, transform().degrees().z);
    hub::play("ExplosionSmall", 0.35f, 1.3f);
}

void DuelmarkPlayerBullet::Destroy() {
    burst();
    destroy(object());
}

// The enemy keeps a list of bullets, and this one must leave it before it is destroyed. Without an
// enemy nothing happens.
void DuelmarkPlayerBullet::RemoveFromPlayerList() {
    if (auto* enemy = first_of<DuelmarkPlayerEnemy>())
        std::erase(enemy->playerBullets, Ref<Object>(object()));
}

void BulletLook::on_late_frame() {
    const std::string& tag = object().tag();
    // The picture is looked up only when the tag has changed, which includes the first frame with
    // a tag.
    if (std::exchange(shown_, tag) == tag) return;
    const std::string name = tag == "Bullet" ? "bullet_wild" : pictures + (tag == "Enemy" ? "_foe" : "_own");
    need<Sprite>().picture = hub::picture("duel", name);
}

}  // namespace vt::duel
