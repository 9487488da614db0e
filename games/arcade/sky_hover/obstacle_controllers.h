#pragma once

#include "engine/scene/object.h"
#include "games/arcade/sky_hover/lerp_type.h"

/// How single obstacles move, once their path controller has drawn the values.
namespace vt::sky_hover {

Sequence change_scale(Ref<Object> object, vec3 from, vec3 to, float time, ZephraneLerpType type);

/// Grows out of nothing when the ship comes near.
class ZephraneThornController : public Component {
  public:
    void Grow(float distance, vec3 newScale, float scalingTime, ZephraneLerpType lerpType) {
        run(Growing(distance, newScale, scalingTime, lerpType));
    }
    void on_enabled() override { transform().set_local_scale(0); }

  private:
    Sequence Growing(float distance, vec3 newScale, float scalingTime, ZephraneLerpType lerpType);
};

/// Slides to and fro between two points, and stops half its width short of them.
class ZephraneMovingWallController : public Component {
  public:
    void Move(vec3 limitLeft, vec3 limitRight, float speed);

  private:
    Sequence move_first_to(float limit, float other, float speed);
    Sequence slide(float from, float to, float time);
    /// Where it stops before a limit when it comes from the other one.
    float end_at(float limit, float other) const;
};

class ZephranePyramidController : public Component {
  public:
    void Rotate(float speed) { run(Rotating(speed)); }

  private:
    Sequence Rotating(float speed);
};

class ZephraneSpindleController : public Component {
  public:
    Ref<Object> rotater;

    void Rotate(float speed) { run(Rotating(speed)); }

  private:
    Sequence Rotating(float speed);
};

}  // namespace vt::sky_hover
