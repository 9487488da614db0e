#pragma once

#include <functional>
#include <vector>

#include "engine/scene/object.h"

/// How the flight is seen and heard, and its buttons.
namespace vt::plane_main {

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
    float jumpLength = 0.5f;  // seconds
    float strength = 0.1f;
    void camera_jump();
};

/// The plane leans into its turns, and is heard.
class PlaneFlight : public Component {
  public:
    void on_started() override;
    void on_frame() override;

    /// The view widens for a moment, by that many degrees.
    void rush(float degrees) { rush_ = degrees; }

  private:
    Ref<playerControl> player_;
    float lean_ = 0;
    float rush_ = 0;
};

/// A button that counts while it is held. A finger that slides onto another one holds that instead; beside
/// them all it goes on holding the last.
class btncontrol : public Component {
  public:
    std::function<void()> keyDown;
    std::function<void()> keyUp;

    void on_pointer_enter(const PointerEvent& event) override;
    void on_pointer_up(const PointerEvent& event) override;

  private:
    void let_go(int finger);

    std::vector<int> fingers_;
};

}  // namespace vt::plane_main
