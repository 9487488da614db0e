#pragma once

#include <functional>
#include <vector>

#include "engine/draw/camera.h"

namespace vt::trailkin {

/// Turns each press of any finger into one swipe or one tap at most. Thumbs take turns, and the next one
/// often comes down before the last has left: each counts from where it went down.
class TK_InputHandler : public Component {
  public:
    static constexpr int run_order = -1;

    std::function<void(vec3)> Swiped = [](vec3) {};  // the way over the ground, in the world
    std::function<void()> Tapped = [] {};
    Ref<Camera> eventCamera;      // none: the main one
    float swipeThresHold = 0.1f;  // as a share of the screen's height

    void on_frame() override;

  private:
    struct Finger {
        int id;
        vec2 touchDownPosition;
        bool sendSwipe;
        double downTime;
    };

    void follow(Finger& finger, vec2 position, bool released);
    vec3 in_world(vec2 from, vec2 to) const;

    std::vector<Finger> fingers_;
};

}  // namespace vt::trailkin
