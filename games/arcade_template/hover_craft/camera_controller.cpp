/*
 * Moves the camera after the craft and widens its view while the lasers are on. While play runs,
 * each late frame first eases the view and then compares how far the craft is ahead along x with
 * the manager's limit.
 */
#include "games/arcade_template/hover_craft/camera_controller.h"

#include "engine/draw/camera.h"
#include "engine/motion/easing.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/arcade_template/hover_craft/game_manager.h"
#include "games/arcade_template/hover_craft/player_controller.h"

namespace vt::hover_craft {

void MagluntCameraController::ShakeCamera() {
    constexpr float seconds = 0.33f;
    shake(object(), shakeAmount, seconds);
}

/// With lasers the craft is four times as fast at times: it is to be felt.
void MagluntCameraController::widen() {
    // The view goes from 68 to 77 degrees in half a second, and back in the same time.
    constexpr float field_of_view = 68, wider = 9, seconds = 0.5f;
    const bool rushes = playerTransform->need<MagluntPlayerController>().inLaserMode();
    rush_ = move_towards(rush_, rushes ? 1.0f : 0.0f, Time::step() / seconds);
    need<Camera>().field_of_view = field_of_view + wider * ease::in_out_sine(rush_);
}

void MagluntCameraController::on_late_frame() {
    const MagluntGameManager& game = *MagluntGameManager::Instance;
    if (!MagluntGameManager::is_playing()) return;
    widen();
    const vec3 craft = playerTransform->transform().position(), own = transform().position();
    if (craft.x - own.x > game.distanceCamtoPlayer) {
        isFollow = true;
        transform().set_position(
            smooth_damp(own, craft + originalDistance, velocity, smoothTime, Time::step()));
    } else if (!isFollow) {
        // Remembers the offset until the first pursuit. From then on it stays fixed, or a resting
        // camera would take up a new distance.
        originalDistance = own - craft;
    }
}

}  // namespace vt::hover_craft
