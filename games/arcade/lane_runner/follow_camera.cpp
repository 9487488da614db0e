/*
 * Keeps the camera at a fixed distance along the road, while x and height ease towards the target.
 * ShakeCamera takes over the transform as long as shake is set. Both measure from the target's
 * present place.
 */
#include "games/arcade/lane_runner/follow_camera.h"

#include <algorithm>

#include "engine/scene/random.h"
#include "engine/scene/time.h"

namespace vt::lane_runner {

void CameraFollow::on_created() {
    posCamera = {0, height, distance};
    transform().set_position(posCamera);
    transform().set_degrees({angle, 0, 0});
}

void CameraFollow::on_late_frame() {
    if (!target || shake) return;
    const vec3 place = target->transform().position();
    // With distance at -4.5 the camera already stands where it belongs when the runner passes 0,
    // so it joins him without a jump.
    if (place.z < 0) return;
    const float share = std::min(5 * Time::step(), 1.0f);
    posCamera.x = glm::mix(posCamera.x, place.x, share);
    posCamera.y = glm::mix(posCamera.y, place.y + height, share);
    posCamera.z = place.z + distance;
    transform().set_position(posCamera);
}

Sequence CameraFollow::ShakeCamera() {
    constexpr float reach = 0.05f;
    shake = true;
    for (float count = 0; count <= 0.2f;) {
        if (const float step = Time::smooth_step(); step > 0) {
            count += step;
            const vec3 place = target->transform().position();
            const float x = transform().position().x + Random::real(-reach, reach);
            transform().set_position({x, place.y + height, place.z + distance});
        }
        co_await next_frame();
    }
    // x is left out: posCamera.x keeps its value from before the shake, which undoes the random
    // steps sideways.
    posCamera.y = target->transform().position().y + height;
    posCamera.z = target->transform().position().z + distance;
    transform().set_position(posCamera);
    shake = false;
}

}  // namespace vt::lane_runner
