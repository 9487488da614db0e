/*
 * Trails the craft during a run. Until the craft gets more than the set distance ahead in x, the
 * camera stands still and measures its offset anew each frame; from then on it eases towards the
 * craft plus the last offset measured.
 */
#include "games/arcade/maglunt/maglunt_camera_controller.h"

#include "engine/motion/easing.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/arcade/maglunt/maglunt_game_manager.h"

namespace vt::maglunt {

void MagluntCameraController::ShakeCamera() {
    constexpr float seconds = 0.33f;
    shake(object(), shakeAmount, seconds);
}

void MagluntCameraController::on_late_frame() {
    const MagluntGameManager& game = *MagluntGameManager::Instance;
    if (game.GameState() != MagluntGameState::Playing) return;
    const vec3 craft = playerTransform->transform().position(), own = transform().position();
    // Once isFollow is set the offset is frozen, so a frame in which the craft is back within the
    // distance just leaves the camera where it is.
    if (craft.x - own.x > game.distanceCamtoPlayer) {
        isFollow = true;
        transform().set_position(
            smooth_damp(own, craft + originalDistance, velocity, smoothTime, Time::step()));
    } else if (!isFollow) {
        originalDistance = own - craft;
    }
}

}  // namespace vt::maglunt
