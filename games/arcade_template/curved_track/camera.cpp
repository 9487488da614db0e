/*
 * Follows the player at the offset found at the start while the run is on, and otherwise leaves
 * the camera to the shake and the move to the result.
 */
#include "games/arcade_template/curved_track/camera.h"

#include "engine/motion/tween.h"
#include "games/arcade_template/curved_track/game_manager.h"

namespace vt::curved_track {

void Wendrow_CameraController::on_started() {
    originalDistance = transform().position() - playerTransform->transform().position();
}

void Wendrow_CameraController::on_late_frame() {
    if (!Wendrow_GameManager::is_playing()) return;
    transform().set_position(playerTransform->transform().position() + originalDistance);
}

void Wendrow_CameraController::ShakeCamera() {
    shake(object(), shakeAmount, shakeDuration / decreaseFactor);
}

void Wendrow_CameraController::show_above_result(vec3 thing) {
    constexpr float time = 0.7f;
    // From 61 up and 100 back the thing lies about 31 degrees down. Looking 49 down puts it above
    // the middle of the view.
    move_to(object(), thing + vec3(0, 61, -100), time).ease(ease::in_out_sine);
    turn_to(object(), {49, 0, 0}, time).ease(ease::in_out_sine);
}

}  // namespace vt::curved_track
