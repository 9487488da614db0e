#include "games/action/flying/follow_camera.h"

#include <cmath>

#include "engine/scene/time.h"

namespace vt::flying {

/// It rolls over with a plane that loops, and then rights itself.
void FollowCamera::on_late_frame() {
    constexpr float righting = 2;  // the share that it makes good in a second, and more
    const Transform& plane = target->transform();
    const vec3 up = glm::mix(transform().up(), vec3(0, 1, 0), 1 - std::exp(-righting * Time::step()));
    const quat righted = look_rotation(transform().forward(), up);
    const quat behind = look_rotation(plane.forward(), up);
    transform().set_position(plane.position());
    transform().set_rotation(glm::slerp(behind, righted, std::exp(-turn_speed * Time::step())));
    pivot->transform().look_at(transform().to_world(ahead), transform().up());
}

}  // namespace vt::flying
