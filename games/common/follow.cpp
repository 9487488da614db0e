/*
 * Moves its object towards the target's place plus the offset, kept between lowest and highest,
 * late in the frame.
 */
#include "games/common/follow.h"

#include "engine/motion/easing.h"
#include "engine/scene/time.h"

namespace vt {

void Follow::on_late_frame() {
    if (!target) return;
    const vec3 place = transform().position(), end = target->transform().position(), speed = speed_;
    if (!offset) offset = place - end;
    const vec3 goal = glm::clamp(glm::mix(place, end + *offset, axes), lowest, highest);
    vec3 next = seconds > 0 ? smooth_damp(place, goal, speed_, seconds, Time::step()) : goal;
    for (int axis = 0; axis < 3; ++axis) {
        // With never_back 1, place 5 and goal 3 give -2: that axis keeps its place and its earlier
        // speed, so none gathers while it is held.
        if ((goal[axis] - place[axis]) * never_back[axis] >= 0) continue;
        next[axis] = place[axis];
        speed_[axis] = speed[axis];
    }
    transform().set_position(next);
}

}  // namespace vt
