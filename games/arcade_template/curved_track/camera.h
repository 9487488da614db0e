#pragma once

#include "engine/scene/object.h"

namespace vt::curved_track {

/// Follows the player without turning, and shakes when the run ends.
class Wendrow_CameraController : public Component {
  public:
    static constexpr int run_order = 1;  // after the player

    Ref<Object> playerTransform;
    vec3 originalDistance{0};
    float shakeDuration = 0.1f;
    float shakeAmount = 0.2f;  // in units
    float decreaseFactor = 0.3f;

    void ShakeCamera();
    /// Goes where a thing on the track shows above the result.
    void show_above_result(vec3 thing);

    void on_started() override;
    void on_late_frame() override;
};

}  // namespace vt::curved_track
