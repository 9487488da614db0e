#include "games/common/follow.h"

#include "engine/motion/easing.h"
#include "engine/scene/time.h"

namespace vt {

vec3 Follow::wanted() {
    const vec3 place = transform().position();
    const vec3 goal = target->transform().position();
    if (!offset) offset = place - goal;
    return glm::clamp(glm::mix(place, goal + *offset, axes), lowest, highest);
}

void Follow::jump() {
    if (!target) return;
    speed_ = vec3(0);
    transform().set_position(wanted());
}

void Follow::on_late_frame() {
    if (!target) return;
    const vec3 place = transform().position(), goal = wanted(), speed = speed_;
    vec3 next = seconds > 0 ? smooth_damp(place, goal, speed_, seconds, Time::step()) : goal;
    for (int axis = 0; axis < 3; ++axis) {
        if ((goal[axis] - place[axis]) * never_back[axis] >= 0) continue;
        next[axis] = place[axis];
        speed_[axis] = speed[axis];
    }
    transform().set_position(next);
}

}  // namespace vt
