#pragma once

#include "engine/scene/object.h"

namespace vt::hover_craft {

/// Rests until the craft leads it far enough, and keeps that distance from then on.
class MagluntCameraController : public Component {
  public:
    static constexpr int run_order = 1;  // after the craft

    Ref<Object> playerTransform;
    float smoothTime = 0.1f;  // seconds
    float shakeAmount = 0.2f;

    void ShakeCamera();

    void on_late_frame() override;

  private:
    void widen();

    vec3 velocity{0};
    vec3 originalDistance{0};  // from the craft
    bool isFollow = false;
    float rush_ = 0;  // how wide it looks, from 0 to 1
};

}  // namespace vt::hover_craft
