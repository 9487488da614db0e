// What a bomb does to the view, and how things of the game move and go by themselves.
#pragma once

#include "engine/draw/screen_effects.h"
#include "engine/scene/object.h"

namespace vt::ball_slicing {

/// Lets colours part at the edges of things, and come together again.
class BallSlicingChromaticAberration : public Component {
  public:
    void StartAberration();

    void on_created() override;
    void on_frame() override;

  private:
    Sequence rise_and_fall();

    Ref<ColorFringe> fringe;
    float elapsed = 0;
};

/// Shakes its object, which then stands where it stood at first.
class BallSlicingSimpleCameraShake : public Component {
  public:
    void StartShake();

    void on_started() override { startPos = transform().position(); }

  private:
    Sequence shake();

    vec3 startPos{0};
};

/// Comes from a distance to the place where it was put.
class BallSlicingAnimationCurveMover : public Component {
  public:
    vec3 slideFromDistance{-200, 0, 0};  // along its own axes

    void on_started() override;
    void on_frame() override;

  private:
    vec3 objStartPosition{0};
    float step = 0;
};

/// Follows another object softly, always from the same side.
class BallSlicingObjectFollow : public Component {
  public:
    Ref<Object> target;
    float smoothing = 5;

    void on_started() override { offset = transform().position() - target->transform().position(); }
    void on_fixed_step() override;

  private:
    vec3 offset{0};
};

/// Turns all the time.
class BallSlicingRotateObject : public Component {
  public:
    vec3 rotation{0};  // degrees a second about its own axes

    void on_frame() override;
};

/// Goes soon after it has come, and pushes the pieces below it apart.
class BallSlicingDestroyGameObject : public Component {
  public:
    float lifetime = 2;  // seconds
    float pushChildAmount = 0;
    const char* destroySound = nullptr;

    void on_started() override;
};

/// Switches its object off a while after it was switched on.
class BallSlicingDisableGameObject : public Component {
  public:
    float time_shown = 2;  // seconds

    void on_enabled() override {
        delay("DisableObj", time_shown, [this] { object().set_active(false); });
    }
    void on_disabled() override { cancel("DisableObj"); }
};

/// Lets an object spring up whenever it is switched on.
void add_spring(Object& object);

}  // namespace vt::ball_slicing
