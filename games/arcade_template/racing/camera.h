#pragma once

#include "engine/scene/object.h"

namespace vt::racing {

/// Follows the car a little late, slides with it from lane to lane, and closes in on a crash.
class BKL_CameraController : public Component {
  public:
    static constexpr int run_order = 40;  // after the car

    Ref<Object> player;
    float smoothTime = 0.1f;  // seconds by which it is late in a run
    float shakeDuration = 0.1f, shakeAmount = 0.2f, decreaseFactor = 0.3f;
    float zoomInFov = 40;

    void TurnLeft() { run(slide(-1)); }
    void TurnRight() { run(slide(1)); }
    void Shake();

    void on_started() override;
    void on_late_frame() override;

  private:
    Sequence slide(float way);
    Sequence ZoomIn();
    /// How high the car stands in the view: 0 at the lower edge, 1 at the upper one.
    float player_in_view() const;

    vec3 velocity_{0};
    vec3 originalDistance_{0};
    vec3 defaultEulerAngles_{0};
    float defaultFOV_ = 60;
    float defaultPlayerInViewport_ = 0;
};

}  // namespace vt::racing
