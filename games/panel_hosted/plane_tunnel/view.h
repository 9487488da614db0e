#pragma once

#include <functional>
#include <string>

#include "engine/scene/object.h"

/// How the flight is seen and heard, and its buttons.
namespace vt::plane_tunnel {

class playerControl;

/// Keeps behind the plane and rolls with it, a little late, so that the plane is always at the bottom of the
/// view.
class cameraRotate : public Component {
  public:
    float smooth = 0.3f;  // seconds

    void on_started() override;
    void on_late_frame() override;

  private:
    Ref<Object> player;
    float zVelocity = 0;
    float dist = 0;
};

/// Shakes the camera.
class cameraJump : public Component {
  public:
    float jumpCD = 0.01f;     // seconds from one place to the next
    float jumpLength = 0.5f;  // seconds
    float strength = 0.1f;    // how far it gets, at most
    void camera_jump() { run(jump()); }

  private:
    Sequence jump();
};

/// The plane leans into its turns, and is heard.
class PlaneFlight : public Component {
  public:
    void on_started() override;
    void on_frame() override;

  private:
    Ref<playerControl> player_;
    float lean_ = 0;
};

/// A button that tells when it is pressed and when it is let go.
class btncontrol : public Component {
  public:
    std::function<void()> keyDown;
    std::function<void()> keyUp;

    void on_pointer_down(const PointerEvent& event) override;
    void on_pointer_up(const PointerEvent& event) override;
};

/// Plays one sound at a time: a new one cuts off the one before it.
class soundResources : public Component {
  public:
    void play(const std::string& name);
};

}  // namespace vt::plane_tunnel
