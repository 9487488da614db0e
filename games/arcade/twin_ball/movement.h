#pragma once

#include <vector>

#include "engine/scene/transform.h"

namespace vt::twin_ball {

struct PR_Waypoint {
    vec2 waypoint{0};  // from where the walk began
    float waitTime = 0;
};

/// How a piece of the course walks and turns; the balls move in balls.cpp.
struct Movement {
    std::vector<PR_Waypoint> waypoints;
    float moveSpeed = 10;         // units a second
    float rotateSpeed = 0;        // degrees a second; of a pendulum, hundredths of a radian of its swing
    bool rotatePingPong = false;  // swings half a turn to each side

    bool rests() const { return waypoints.empty() && rotateSpeed == 0; }
};

/// Somebody on the way. After the first waypoint comes the last, where it stands at once, and then those
/// between.
class Walker {
  public:
    Walker() = default;
    Walker(const Movement& movement, vec2 place, float degrees);

    /// `now` is the time that pendulums go by.
    void go_on(float step, double now);

    vec2 place() const { return place_; }
    float degrees() const { return degrees_; }

  private:
    void turn(float step, double now);
    void walk(float step);
    void change_waypoint();
    vec2 target() const { return begin_ + movement_.waypoints[current_].waypoint; }

    Movement movement_;
    vec2 begin_{0}, place_{0};
    float begin_degrees_ = 0, degrees_ = 0;
    std::size_t current_ = 0;
    bool waiting_ = false;
    float wait_ = 0;
};

}  // namespace vt::twin_ball
