/*
 * Moves a camera after the ship and tilts a separate lens. The start records the gap along z, and
 * each late frame eases towards a place that makes up for a change in that gap. The ship's
 * controller must have its Instance before this starts.
 */
#include "games/arcade/sky_hover/camera_controller.h"

#include <cmath>

#include "engine/motion/easing.h"
#include "engine/scene/time.h"
#include "games/arcade/sky_hover/game_manager.h"
#include "games/arcade/sky_hover/player_controller.h"

namespace vt::sky_hover {

void ZephraneCameraController::on_started() {
    const Transform& ship = ZephranePlayerController::Instance->transform();
    originalZDistance = std::abs(std::abs(transform().position().z) - std::abs(ship.position().z));
    transform().look_at(ship.position());
    turn_lens(false);
}

void ZephraneCameraController::on_late_frame() {
    const ZephranePlayerController& player = *ZephranePlayerController::Instance;
    // Stands before the return below, so that the lens goes on turning when the ship no longer
    // lives.
    turn_lens(ZephraneGameManager::Instance->GameState() == ZephraneGameState::Playing);
    if (player.PlayerState() != ZephranePlayerState::Living) return;
    const Transform& ship = player.transform();
    const vec3 own = transform().position(), place = ship.position();
    const float behind = std::abs(place.z - own.z);
    // With an original gap of 8 and a present one of 10, the target lies 2 ahead of the camera.
    // Height stays as it is.
    const vec3 target(place.x, own.y, own.z + std::abs(originalZDistance - behind));
    transform().set_position(smooth_damp(own, target, velocity, smoothTime, Time::step()));
    transform().look_at(place, ship.up());
}

void ZephraneCameraController::turn_lens(bool flies) {
    constexpr float degrees = 16, seconds = 0.9f;
    // Counts evenly over 0.9 seconds; the easing applies to the angle alone, so a change of
    // direction midway causes no jump.
    lens_up_ = move_towards(lens_up_, flies ? 0.0f : 1.0f, Time::step() / seconds);
    lens->transform().set_local_degrees({-degrees * ease::in_out_sine(lens_up_), 0, 0});
}

}  // namespace vt::sky_hover
