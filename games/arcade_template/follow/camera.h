#pragma once

#include <functional>

#include "engine/draw/camera.h"
#include "engine/scene/object.h"

namespace vt::follow {

/// The animals that the camera has to show.
class TargetGroup : public Component {
  public:
    struct Member {
        Ref<Object> target;
        float radius;  // so much around it stays in view
    };
    std::vector<Member> members;
    std::vector<vec3> places;  // to be in view besides: then the camera rests while the members go there
};

/// Keeps a group in view, nearer or farther off. It never turns, so that a swipe always means the same way.
class GroupCamera : public Component {
  public:
    static constexpr int run_order = 1;  // after what moves the group

    struct Framing {
        float margin = 1.5f;
        float least_height = 9.6f;    // units that the screen shows at least: all of the young, mostly
        vec4 covered{0, 0, 0, 0.1f};  // shares of the screen under other things: left, bottom, right, top
        float farther = 1;            // than the group needs
        vec2 aside{0};                // -1 to 1: towards the view's edges, as far as the group stays in it
    };

    /// Leaves the middle to a sign, and the lower edge to buttons: the group stands at the left.
    Framing beside_sign(float sign_width) const;

    Ref<TargetGroup> group;
    Framing framing;
    /// A card covers the group: the view is so wide that the pattern shows around it.
    bool behind_card = false;
    float pitch = 62;  // degrees by which it looks down

    /// Moves the view aside, and a little farther off if it has to, until the ground leaves room for the
    /// pattern.
    void make_room(const std::function<bool(vec3)>& is_ground);

    /// Is there at once.
    void jump();

    void on_enabled() override { jump(); }
    void on_late_frame() override;

  private:
    struct Shot {
        vec3 middle{0};
        float height = 1;
        vec2 aside{0};  // of the screen's middle, in its heights
    };
    Shot wanted() const;
    vec3 place_for(const Shot& shot) const;
    float ground_in(const Shot& shot, const std::function<bool(vec3)>& is_ground) const;
    void place();

    Shot shot_;
    vec3 drift_{0};
    vec2 shifting_{0};
    float zooming_ = 0;
};

}  // namespace vt::follow
