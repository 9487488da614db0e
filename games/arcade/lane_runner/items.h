#pragma once

#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "engine/motion/animator.h"

/// Coins, obstacles and power-ups.
namespace vt::lane_runner {

/// What shows where the runner is when it meets an item, and goes with it.
struct HitEffect {
    ParticleLook look;
    int count = 0;
    float time = 1;  // seconds until it is gone
};

/// Lets an item turn once the runner comes near.
class ItemRotate : public Component {
  public:
    Ref<Animator> animation;

    void on_enabled() override;
    void PlayCoin();
};

/// An item on the road. It is switched off while it waits to be put somewhere, and once it is taken.
class EndlessRunItem : public Component {
  public:
    enum class TypeItem {
        Null,
        Coin,
        Obstacle,
        Obstacle_Roll,
        ItemJump,
        ItemSprint,
        ItemMagnet,
        ItemMultiply,
        Moving_Obstacle
    };

    TypeItem typeItem = TypeItem::Null;
    float scoreAdd = 0;
    int decreaseLife = 0;
    float speedMove = 0;        // units a second
    float duration = 0;         // of a power-up, in seconds
    float itemEffectValue = 0;  // the speed of a sprint, or what coins are multiplied with
    HitEffect effectHit;
    int itemID = 0;  // the number of its template, from 1 on

    /// The runner touches it.
    void ItemGet();
    /// Comes closer from now on.
    void UseMovingItem() { run(MovingItem()); }
    /// Is pulled towards the target, and counts when it is there.
    void UseAbsorb(Object& target) { run(absorb(target), "absorb"); }

  private:
    void HitCoin();
    void HitObstacle();
    void take_power_up();
    void HideObj() { object().set_active(false); }
    void initEffect() const;
    Sequence MovingItem();
    Sequence absorb(Ref<Object> target);
};

/// Lets the runner be seen when it comes between him and the camera.
class SeenThrough : public Component {
  public:
    Ref<Model> model;

    void on_frame() override;
};

/// On the zone ahead of the runner in which items begin to move.
class CoinRotation : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

/// On the zone around the runner from which coins are pulled.
class Magnet : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

}  // namespace vt::lane_runner
