#pragma once

#include "engine/motion/animator.h"
#include "engine/scene/object.h"

namespace vt::helicopter {

/// What flies in, fires at the helicopter and can be shot down. By itself it is the last boss, which stays
/// where it has come to and fires from three guns.
class Helicopter_Enemy : public Component {
  public:
    int HP = 100;
    int bonus = 1;          // score
    int amountOfCoin = 0;   // that it drops
    float fireRate = 0.1f;  // seconds from shot to shot
    int bulletLimit = 1;    // shots of a burst
    float smoothTime = 0.4f;
    float width = 1;

    void on_created() override;
    void on_enabled() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& touch) override;

  protected:
    /// Comes to its place; true in the frame in which it has arrived.
    bool approach();
    /// Has arrived.
    virtual void begin_fire();
    /// Counts it and switches it off.
    virtual void be_destroyed();
    /// How far outside of the view it begins.
    float outside() const { return 0.5f + width / 2; }
    void place_at(float x, float y) { transform().set_position({x, y, 0}); }
    void fire_from(const Object& firePoint) const;

    bool firstStage = false;  // on its way in
    vec3 firstTargetPos{0};

  private:
    Sequence Shoot(Ref<Object> firePoint);
    void show_hit_points();

    int originalHP = 0;
    vec3 currentVelocity{0};
};

/// Soldiers fly in, fire a burst, wait, and rush across the screen. Cars drive and towers stand on the
/// passing ground, and fire on their way.
class Helicopter_EnemySoldier : public Helicopter_Enemy {
  public:
    float maxPosSpawn = 3, minPosSpawn = -4;          // height at which it comes
    float firstPosition1 = 8, firstPosition2 = 9.7f;  // where it stops
    float speed = 15;
    float waitTimeBeforeMove = 0.5f;

    void on_created() override;
    void on_enabled() override;
    void on_frame() override;

  protected:
    void begin_fire() override;
    void be_destroyed() override;

  private:
    Sequence Shoot();
    Sequence StartSecondStage();
    bool is_soldier() const;

    float startPos = 0;
    bool secondStage = false;  // rushing
};

/// Stops at the right edge, dances up and down with its parent, and fires from three guns and rockets
/// besides.
class Helicopter_NormalBoss : public Helicopter_Enemy {
  public:
    Ref<Animator> anim;
    float rocketFireRate = 0.1f;
    int rocketLimit = 1;

    void on_enabled() override;

  protected:
    void begin_fire() override;
    void be_destroyed() override;

  private:
    Sequence ShootRocket();
};

}  // namespace vt::helicopter
