/*
 * Keeps the camera at the offset from the player that it had at the start, added in world axes,
 * for as long as the game state is Playing.
 */
#include "games/arcade/wendrow/wendrow_camera.h"

#include "engine/motion/tween.h"
#include "games/arcade/wendrow/wendrow_game_manager.h"

namespace vt::wendrow {

void Wendrow_CameraController::on_started() {
    originalDistance = transform().position() - playerTransform->transform().position();
}

void Wendrow_CameraController::on_late_frame() {
    if (Wendrow_GameManager::Instance->GameState() != Wendrow_GameState::Playing) return;
    transform().set_position(playerTransform->transform().position() + originalDistance);
}

void Wendrow_CameraController::ShakeCamera() {
    // A decreaseFactor below 1 draws the shake out.
    shake(object(), shakeAmount, shakeDuration / decreaseFactor);
}

}  // namespace vt::wendrow
