#pragma once

#include "engine/physics/body2.h"
#include "games/chrome_hosted/helicopter/upgrades.h"
#include "games/common/pool.h"
#include "hub/singleton.h"

namespace vt::helicopter {

/// Fires to the right without a pause, from the first touch to the end of the run.
class Helicopter_Gun : public Component {
  public:
    Ref<Object> firePoint;
    Pool bullets;

    void on_frame() override;

  protected:
    virtual const Weapon& weapon() const = 0;

  private:
    Sequence Shoot();

    bool activateGun = false;
};

/// Follows the helicopter and fires, too.
class Helicopter_Drones : public Helicopter_Gun {
  public:
    Ref<Object> targetPosition;
    float smoothTime = 0.15f;

    void on_frame() override;

  protected:
    const Weapon& weapon() const override { return drone_gun(drones_track.level()); }

  private:
    vec3 currentVelocity{0};
};

/// The player's helicopter: climbs while the screen is held, sinks otherwise.
class Helicopter_PlayerController : public Helicopter_Gun {
  public:
    static inline Ref<Helicopter_PlayerController> Instance;

    int HP = 100;
    float flyForce = 2;  // units a second
    Ref<Body2> rigid2D;
    Ref<Helicopter_Drones> drones1, drones2;

    /// Arms the helicopter with what the hangar has sold until now.
    void SetUp();
    void PointerDown();
    void PointerUp();
    void ActiveOrInActiveDrones(bool value);
    /// Holds it where it is.
    void freeze();
    bool Dead() const { return dead_; }

    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& touch) override;

  protected:
    const Weapon& weapon() const override { return main_gun(gun_track.level()); }

  private:
    void pick_up(Object& coin);
    void ram(Object& enemy);
    void be_hit(Object& shot);
    void rescue(Object& parachutist);
    void lose_hit_points();
    void fall_to_ground();
    Sequence Die();
    void lean();

    Ref<Object> picture_;  // leans, shakes and smokes; the helicopter itself keeps to the physics
    bool isTouching = false;
    bool dead_ = false;
    float leaning_ = 0;  // degrees
    float last_height_ = 0;
};

}  // namespace vt::helicopter
