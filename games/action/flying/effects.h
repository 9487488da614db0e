#pragma once

#include "engine/draw/camera.h"
#include "engine/ui/part.h"
#include "games/action/flying/aeroplane.h"

namespace vt::flying {

/// The world is grey until the plane takes off.
class SaturationController : public Component {
  public:
    void on_created() override;

  private:
    Sequence bring_colour();
};

/// The view widens with the plane's speed.
class FOVController : public Component {
  public:
    float maxFovChangeFactor = 1.2f;

    void on_started() override;
    void on_fixed_step() override;

  private:
    Ref<Camera> main_camera_;
    Ref<Body3> airplane_body_;
    float base_fov_ = 0;
    float max_fov_increase_ = 0;
    float max_speed_ = 1;
};

/// On the plane: its propeller turns as fast as the engine runs.
class SimplePropellerAnimator : public Component {
  public:
    Ref<Object> propellerModel;
    float maxRpm = 2000;
    bool rotateAroundX = false;  // else around y

    void on_created() override { airplane_ = need<AeroplaneController>(); }
    void on_frame() override;

  private:
    static constexpr float RPM_TO_DPS = 60;

    Ref<AeroplaneController> airplane_;
};

/// On a part with a Group, which is out of sight and reach until Play.
class FadeInOnStart : public Component {
  public:
    bool listenToPlayEvent = true;
    float duration = 1;

    virtual void FadeIn();

    void on_created() override;
};

}  // namespace vt::flying
