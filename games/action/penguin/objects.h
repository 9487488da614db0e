#pragma once

#include <string>

#include "engine/motion/animator.h"
#include "engine/physics/collider2.h"
#include "engine/scene/object.h"

namespace vt::penguin {

class PA_PlayerController;

/// The goal.
class PA_Castle : public Component {
  public:
    Ref<Object> Light;

    void on_trigger_enter(const Contact& contact) override;
};

/// Throws the penguin up.
class PA_Springs : public Component {
  public:
    std::string sound = "Jump1";
    float force = 750;
    float rate = 0.3f;

    void on_trigger_enter(const Contact& contact) override;
    void on_trigger_exit(const Contact& contact) override;

  private:
    Sequence Wait(float time);

    bool isJump = false;
    bool allowPush = true;
};

/// Takes the penguin in, swings, and fires it at the next press.
class PA_Canon : public Component {
  public:
    Ref<CircleCollider2> coll1;
    Ref<Object> FirePoint;
    Ref<Object> penguinHead;
    std::string soundFire = "Explosion";
    float force = 750;

    void on_started() override;
    void on_trigger_enter(const Contact& contact) override;
    /// After the frame of the penguin's controls: the press that fires may be a jump, too.
    void on_late_frame() override;

  private:
    Sequence DisablePlayer(float time);
    void fire();

    Ref<PA_PlayerController> player;
    Ref<Animator> anim;
    bool isRotate = false;
    bool loaded_ = false;  // the penguin is hidden in it
};

/// Falls soon after the penguin has stepped on it.
class PA_Bridge : public Component {
  public:
    float delayFalling = 0.5f;
    std::string soundBridge = "HitStone";

    void Work();

  private:
    Sequence Falling(float time);

    bool working_ = false;
};

/// Water to run through.
class PA_Box : public Component {
  public:
    std::string soundWater = "Splash";
    float delayTime = 1;

    void on_trigger_enter(const Contact& contact) override;

  private:
    bool delay_ = false;
};

/// A star stays where it is until a magnet switches this on.
class PA_Star : public Component {
  public:
    float speed = 10;

    void on_created() override { set_enabled(false); }
    void on_frame() override;
    void on_clip_event(std::string_view name) override;
    void Destroy() { destroy(object()); }

  private:
    Ref<PA_PlayerController> player;
};

/// The field around the penguin that draws stars.
class PA_Magnet : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

class PA_RotateAround : public Component {
  public:
    float speed = 0.5f;  // degrees a frame

    void on_frame() override { transform().turn({0, 0, speed}); }
};

class PA_AutoDestroy : public Component {
  public:
    float time = 1;

    void on_started() override { destroy(object(), time); }
};

/// Leads the penguin softly.
class PA_CameraFollow : public Component {
  public:
    float offsetX = 3;
    float smooth = 0.1f;  // of the way in each fixed step
    float limitedUp = 2, limitedDown = 0, limitedLeft = 0, limitedRight = 100;

    void on_started() override;
    void on_late_frame() override;

  private:
    Ref<Object> player;
};

}  // namespace vt::penguin
