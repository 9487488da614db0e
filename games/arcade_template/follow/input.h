#pragma once

#include <functional>

#include "engine/draw/camera.h"

namespace vt::follow {

/// Turns each press into one swipe or one tap at most.
class TK_InputHandler : public Component {
  public:
    static constexpr int run_order = -1;

    std::function<void(vec3)> Swiped = [](vec3) {};  // the way over the ground, in the world
    std::function<void()> Tapped = [] {};
    Ref<Camera> eventCamera;      // none: the main one
    float swipeThresHold = 0.1f;  // as a share of the screen's height

    void on_frame() override;

  private:
    vec3 in_world(vec2 from, vec2 to) const;

    vec2 touchDownPosition_{0};
    bool waits_ = false;  // the press has sent nothing yet; another finger that is still down is none
    double downTime_ = 0;
};

}  // namespace vt::follow
