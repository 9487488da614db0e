#pragma once

#include "engine/ui/rect.h"

namespace vt {

/// Scales a board to the room that the bar at the top leaves of its parent, and stands it in the middle of
/// that. Its object's rectangle says how large the board is at scale 1.
class BoardRoom : public Component {
  public:
    static constexpr float bar_height = 170;

    float bar = bar_height;  // 0: there is none
    float margin = 28;
    float largest = 1.3f;  // it grows no further than that
    float share = 1;       // of its parent that it covers at most

    void on_started() override { fit(); }
    void on_frame() override { fit(); }

  private:
    void fit();
    vec2 canvas_{0}, board_{0};  // their sizes then
};

}  // namespace vt
