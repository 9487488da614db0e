#pragma once

#include "engine/scene/object.h"

namespace vt::snake {

/// Keeps the run's camera behind the snake's head: it follows sideways, never goes back and keeps its height.
class K_V_CameraController : public Component {
  public:
    static constexpr int run_order = -1;  // measures its distance before the head moves
    Ref<Object> head;
    float smoothTime = 0.1f;

    void FollowPlayer();

    void on_started() override;

  private:
    vec3 velocity{0};
    float originalZDistance = 0;
};

/// Turns its object slowly about the upright axis, and with it the camera that it carries.
class K_V_CameraRotator : public Component {
  public:
    void on_frame() override;
};

}  // namespace vt::snake
