#pragma once

#include "engine/scene/object.h"

namespace vt::flying {

/// Carries the camera behind the plane: the rig is where the plane is and turns after it, the camera stands
/// on a pivot of the rig and looks past the plane.
class FollowCamera : public Component {
  public:
    static constexpr vec3 ahead{0, 3, 14};  // where it looks, against the plane
    static constexpr int run_order = 1;     // after what moves the plane

    Ref<Object> target;
    Ref<Object> pivot;
    float turn_speed = 1;  // the share of the way that it turns in a second, and more

    void on_late_frame() override;
};

}  // namespace vt::flying
