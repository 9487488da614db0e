/*
 * Carries out what both fighters have in common: taking over a character, aiming, firing, being
 * thrown about, taking damage and the upkeep of each step. A shot has two stages: aim_along stores
 * the direction, and later the clip's "Shoot" event makes Shoot create the bullets and push the
 * body the other way. Derived fighters join in through after_shot, fired, felt and lost.
 * SetNewCharacter has to run before the rest, because it sets the body, the animator and the
 * limits that the other methods use.
 */
#include "games/action/duel/fighter.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/scene/scenes.h"
#include "games/action/duel/aim.h"
#include "games/action/duel/bullet.h"
#include "games/action/duel/effects.h"
#include "games/action/duel/random_events.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

constexpr float shield_seconds = 1;  // until a lost one may come back
constexpr float full_bar = -0.25f;   // how the bar's fill is scaled

}  // namespace

void Fighter::SetNewCharacter(int index) {
    const DuelmarkPlayerMenuSettings& settings = *DuelmarkPlayerMenuSettings::Instance();
    const DuelmarkPlayerScriptableCharacter& character = settings.scriptableCharacters.at(index);
    maxHealth = character.maxHealth;
    speed = character.speed;
    maxSpeedX = character.maxSpeedX;
    maxSpeedY = character.maxSpeedY;
    body_ = need<Body2>();
    firePoint->transform().set_local_position(vec3(character.firePoint, 0));
    bulletPrefab = character.bulletPrefab;
    bulletSpeed = character.bulletSpeed;
    bulletDamage = character.bulletDamage;
    fireRate = character.fireRate;
    shieldGraphics->transform().set_local_position(vec3(character.shieldPosition, 0));
    healthRegenRate = character.healthRegenRate;
    bulletDamageAmplifier = character.bulletDamageAmplifier;
    cooldownReductor = character.cooldownReductor;
    take_extra(character.additionalStuff);
    // The tag decides between the two rims, so it has to be set before this runs.
    figure->show(character.pictures, object().tag() == "Enemy");
    if (animator) {
        animator->set_enabled(false);
        destroy(*animator);
    }
    // A character brings its own states, so the animator is replaced rather than given more of
    // them. The setup is found by the same index as the character, so both lists must keep the
    // same order.
    animator = object().add<Animator>();
    settings.animators.at(index)(*animator);
    BoxCollider2& hit_area = need<BoxCollider2>();
    hit_area.offset = character.offset;
    hit_area.size = character.size;
}

void Fighter::take_extra(const std::string& name) {
    // The former character's extra goes first, even when the new one has none. An empty name
    // therefore leaves the fighter without any.
    if (particles) destroy(*particles);
    particles = nullptr;
    if (name.empty()) return;
    particles = Templates::make(name, &object());
    particles->set_name(name + "(Clone)");
}

void Fighter::begin_character(int index, const char* tag) {
    // The tag comes first because SetNewCharacter reads it to choose the pictures.
    object().set_tag(tag);
    SetNewCharacter(index);
    // Starts with the wait already served: unless cooldownReductor is above 1, the first shot is
    // ready at once.
    cooldown = fireRate;
}

// Facing left is a half turn plus a flip in y, which keeps the figure upright. Together they
// mirror x, so the bar gets the opposite sign in x and keeps running the same way on the screen.
void Fighter::pose(float degrees, bool to_the_left) {
    const float side = to_the_left ? -1 : 1;
    transform().set_local_degrees({0, 0, degrees});
    transform().set_local_scale({1, side, 1});
    healthBar->transform().set_local_scale({-side, 1, 1});
}

void Fighter::aim_along(vec2 direction) {
    // Stored even when it is zero. Shoot then finds no direction and fires nothing, and the pose
    // stays as it is.
    shootingDirection = direction;
    if (direction == vec2(0)) return;
    const float angle = angle_of(direction);
    const Side side = side_of(angle);
    if (side != Side::neither) pose(angle, side == Side::left);
}

void Fighter::on_clip_event(std::string_view name) {
    if (name == "Shoot") Shoot();
}

void Fighter::Shoot() {
    // Comes before the test for a direction, so the cooldown starts again even if no bullet is
    // fired.
    after_shot();
    if (shootingDirection == vec2(0)) return;
    const vec2 from = muzzle();
    hub::play("Laser", 0.4f, bulletSpeed / 18);
    flash(object(), from, angle_of(shootingDirection));
    if (isTripleShooting)
        TripleShotCallback(shootingDirection, from);
    else
        ShootCallback(shootingDirection, from);
    // One push against the aim, also for a triple shot. It is normalized, so the distance to the
    // target does not change the recoil.
    Move(-glm::normalize(shootingDirection));
}

void Fighter::ShootCallback(vec2 shootDirection, vec2 from) {
    const vec2 direction = glm::normalize(shootDirection);
    Object& object = spawn(bulletPrefab, this->object(), from);
    DuelmarkPlayerBullet& bullet = object.need<DuelmarkPlayerBullet>();
    // Outside the arena the bullet is given neither events nor damage here and keeps what its
    // template has.
    if (in_arena()) {
        bullet.randomEvents = DuelmarkPlayerRandomEvents::find();
        bullet.damage = bulletDamage * bulletDamageAmplifier;
    }
    fired(bullet);
    // The bullet carries its shooter's tag, which tells whose it is.
    object.set_tag(this->object().tag());
    const float angle = angle_of(direction);
    const Side side = side_of(angle);
    if (side != Side::neither) {
        object.transform().set_local_degrees({0, 0, angle});
        object.transform().set_local_scale({-1, side == Side::left ? -1 : 1, 1});
    }
    object.need<Body2>().set_velocity(direction * bulletSpeed);
}

void Fighter::TripleShotCallback(vec2 shootDirection, vec2 from) {
    for (const vec2 direction : fan(shootDirection)) ShootCallback(direction, from);
}

void Fighter::Move(vec2 moveDirection) {
    body_->add_force(speed * moveDirection);
}

void Fighter::KnockBack(vec2 direction, float blastForce) {
    // Normalizing a zero vector would divide by zero and put invalid numbers into the body, so no
    // direction means no push.
    if (direction != vec2(0)) body_->add_force(glm::normalize(direction) * blastForce);
}

void Fighter::TakeDamage(float damage) {
    // A shield takes the whole hit, however strong, and is gone after it. Health, score and the
    // hurt clip are left alone.
    if (hasShield) return LoseShield();
    felt(damage);
    animator->trigger("PlayerHit");
    hub::play("HitSoft", 0.8f);
    health -= damage;
    show_health();
    if (health <= 0) lost();
}

void Fighter::GetShield() {
    if (!canGetShield) return;
    // Stays false while the shield is up and for one second after its loss, so standing in the
    // zone does not renew it at once.
    canGetShield = false;
    hasShield = true;
    shieldGraphics->set_active(true);
}

void Fighter::LoseShield() {
    hasShield = false;
    shieldGraphics->set_active(false);
    hub::play("HitMetal", 0.7f);
    delay(shield_seconds, [this] { canGetShield = true; });
}

void Fighter::vanish() {
    // The flag lets the blast happen once, however often this is called.
    if (std::exchange(vanished_, true)) return;
    explode(object(), place(), 3.2f);
    // The fighter is hidden, not destroyed, so others can still read its health. The blast hangs
    // on the screen's root rather than on the fighter, so it stays visible.
    for (Sprite* sprite : object().all_in_children<Sprite>(true)) sprite->set_color(Color::clear);
    for (Particles* source : object().all_in_children<Particles>(true)) source->rate = 0;
}

void Fighter::damp() {
    constexpr float step = 0.015f;
    // A fixed amount for each call, not scaled by time, so the rate of calls sets the braking. A
    // speed of 3 needs 200 calls to come to rest.
    body_->set_velocity(move_towards(body_->velocity(), vec2(0), step));
}

void Fighter::turn_back() {
    constexpr float step = 0.4f;
    // The flip set by pose tells which way the fighter faces, and so whether it settles at 0 or at
    // -180 degrees. From 40 degrees to 0 it takes 100 calls.
    const float side = transform().local_scale().y;
    if (side != 1 && side != -1) return;
    const float angle = transform().local_degrees().z;
    transform().set_local_degrees({0, 0, turn_towards(angle, side == 1 ? 0 : -180, step)});
}

void Fighter::limit_speed() {
    const vec2 most{maxSpeedX, maxSpeedY};
    // Each axis is held on its own: with a limit of 5 in x, a velocity of -8 becomes -5 and y is
    // not touched.
    body_->set_velocity(glm::clamp(body_->velocity(), -most, most));
}

void Fighter::regenerate() {
    health = std::min(maxHealth, health + healthRegenRate);
    show_health();
}

void Fighter::show_health() {
    vec3 scale = healthSlider->transform().local_scale();
    // Health below zero counts as zero, or the fill would grow out of the other side. 30 of 120
    // gives 0.25 times -0.25, so -0.0625.
    scale.x = std::max(health, 0.0f) / maxHealth * full_bar;
    healthSlider->transform().set_local_scale(scale);
}

}  // namespace vt::duel
