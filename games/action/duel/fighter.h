#pragma once

#include <string>

#include "engine/physics/body2.h"
#include "engine/physics/collider2.h"
#include "games/action/duel/figure.h"
#include "games/action/duel/settings.h"
#include "games/action/duel/startable.h"

namespace vt::duel {

class DuelmarkPlayerScoreCounter;
class DuelmarkPlayerBullet;

/// What both fighters are: a body that never walks. It turns to its aim, fires, and its own shot throws it
/// back.
class Fighter : public Component, public DuelmarkPlayerIStartable {
  public:
    Ref<Object> healthSlider;  // the bar's fill
    Ref<Object> healthBar;
    Ref<Object> firePoint;
    Ref<Object> shieldGraphics;
    Ref<Figure> figure;

    float maxHealth = 0;
    float health = 0;
    float healthRegenRate = 0;
    float bulletDamageAmplifier = 1;
    float cooldownReductor = 1;
    bool isTripleShooting = false;
    bool isGettingShield = false;  // the zone gives it one
    bool hasShield = false;
    bool isEnabled = false;  // it acts only then

    /// Takes over all that the roster says about a character.
    void SetNewCharacter(int index);
    /// Fires along the last aim. The figure's shot asks for it.
    void Shoot();
    void KnockBack(vec2 direction, float blastForce);
    void TakeDamage(float damage);
    void GetShield();
    void LoseShield();
    void stand_still() { body_->set_velocity(vec2(0)); }
    /// Beaten: nothing of it is to be seen any more.
    virtual void vanish();

    void on_clip_event(std::string_view name) override;

  protected:
    /// Turns to a direction and remembers it for the shot.
    void aim_along(vec2 direction);
    void pose(float degrees, bool to_the_left);
    vec2 muzzle() const { return vec2(firePoint->transform().position()); }
    vec2 place() const { return vec2(transform().position()); }
    float shot_interval() const { return fireRate * cooldownReductor; }
    void begin_character(int index, const char* tag);

    // Once in each update.
    void damp();
    void turn_back();
    void limit_speed();
    void regenerate();

    virtual void after_shot() { cooldown = 0; }
    virtual void fired(DuelmarkPlayerBullet&) {}
    /// Whether it fights; else it only shows what it can do.
    virtual bool in_arena() const { return true; }
    virtual void felt(float damage) = 0;
    virtual void lost() = 0;

    Ref<Animator> animator;
    Ref<DuelmarkPlayerScoreCounter> scoreCounter;  // none in the tutorial
    float cooldown = 0;                            // seconds since the last shot or aim
    float fireRate = 0;

  private:
    void ShootCallback(vec2 shootDirection, vec2 firePoint);
    void TripleShotCallback(vec2 shootDirection, vec2 firePoint);
    void Move(vec2 moveDirection);
    void show_health();
    void take_extra(const std::string& name);

    Ref<Body2> body_;
    Ref<Object> particles;  // what goes with the character
    std::string bulletPrefab;
    vec2 shootingDirection{0};
    float speed = 0;
    float maxSpeedX = 0;
    float maxSpeedY = 0;
    float bulletSpeed = 0;
    float bulletDamage = 0;
    bool canGetShield = true;
    bool vanished_ = false;
};

}  // namespace vt::duel
