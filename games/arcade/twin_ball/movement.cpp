/*
 * Moves a piece by its own record of place and angle, which the owner reads back after go_on().
 * Turning and walking are independent, and either is skipped if the movement has none.
 */
#include "games/arcade/twin_ball/movement.h"

#include <cmath>

#include "engine/motion/easing.h"

namespace vt::twin_ball {

Walker::Walker(const Movement& movement, vec2 place, float degrees)
    : movement_(movement), begin_(place), place_(place), begin_degrees_(degrees), degrees_(degrees) {}

void Walker::go_on(float step, double now) {
    if (movement_.rotateSpeed != 0) turn(step, now);
    if (!movement_.waypoints.empty()) walk(step);
}

void Walker::turn(float step, double now) {
    // The swing follows the clock rather than adding steps: at a speed of 100 it is sin(now) * 180
    // degrees, about 6.3 seconds a cycle.
    if (movement_.rotatePingPong)
        degrees_ = begin_degrees_ + static_cast<float>(std::sin(now * movement_.rotateSpeed * 0.01) * 180);
    else
        degrees_ = std::remainder(degrees_ + movement_.rotateSpeed * step, 360.0f);
}

void Walker::walk(float step) {
    if (waiting_) {
        wait_ -= step;
        if (wait_ <= 0) change_waypoint();
    } else if (place_ == target()) {
        waiting_ = true;
        wait_ = movement_.waypoints[current_].waitTime;
    } else {
        place_ = move_towards(place_, target(), movement_.moveSpeed * step);
    }
}

void Walker::change_waypoint() {
    waiting_ = false;
    // Waypoints run backwards: with three, 0 is followed by a jump to 2, then walks to 1 and 0.
    if (current_ > 0) {
        --current_;
        return;
    }
    current_ = movement_.waypoints.size() - 1;
    place_ = target();
}

}  // namespace vt::twin_ball
