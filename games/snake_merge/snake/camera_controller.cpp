/*
 * Moves a camera after the head with smoothing, and turns another object at a steady 10 degrees a
 * second.
 */
#include "games/snake_merge/snake/camera_controller.h"

#include <cmath>

#include "engine/motion/easing.h"
#include "engine/scene/time.h"

namespace vt::snake {

void K_V_CameraController::on_started() {
    originalZDistance =
        std::abs(std::abs(transform().position().z) - std::abs(head->transform().position().z));
}

void K_V_CameraController::FollowPlayer() {
    const vec3 place = transform().position(), ahead = head->transform().position();
    const float gap = ahead.z - place.z - originalZDistance;
    // With a starting distance of 10, a head at 20 and a camera at 8 give a gap of 2; none means
    // no move.
    if (gap <= 0) return;
    transform().set_position(
        smooth_damp(place, vec3(ahead.x, place.y, place.z + gap), velocity, smoothTime, Time::step()));
}

void K_V_CameraRotator::on_frame() {
    transform().turn({0, -10 * Time::step(), 0});
}

}  // namespace vt::snake
