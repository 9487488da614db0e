#pragma once

#include "hub/singleton.h"

namespace vt::lane_runner {

/// Waits at the start and then keeps behind the runner; late where he changes lanes or jumps.
class CameraFollow : public MonoSingleton<CameraFollow> {
  public:
    Ref<Object> target;
    float angle = 18;        // how far it looks down, in degrees
    float distance = -4.5f;  // from the runner, along the road
    float height = 3.2f;

    void on_created() override;
    void on_late_frame() override;

    /// For a moment, at a hit.
    void ActiveShake() { run(ShakeCamera()); }

  private:
    Sequence ShakeCamera();

    vec3 posCamera{0};
    bool shake = false;  // it doesn't follow meanwhile
};

}  // namespace vt::lane_runner
