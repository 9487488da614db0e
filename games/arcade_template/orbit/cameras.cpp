/*
 * Moves two things during a run: one circles a fixed point at a steady rate, the other eases after
 * the creature and copies its rotation. The first moves in on_frame and the second in
 * on_late_frame, so the view follows where the creature has got to in the same frame. The
 * follower's offset is measured shortly after the start and again after a change of character.
 */
#include "games/arcade_template/orbit/cameras.h"

#include "engine/motion/easing.h"
#include "engine/scene/time.h"
#include "games/arcade_template/orbit/game_manager.h"
#include "games/arcade_template/orbit/player.h"

namespace vt::orbit {

void SpindrelTargetCameraController::on_started() {
    target = find_object("Land");
}

void SpindrelTargetCameraController::on_frame() {
    constexpr float degrees_a_second = -10;
    if (!SpindrelGameManager::is_playing() || !target) return;
    const Ref<SpindrelPlayerController>& player = SpindrelGameManager::Instance->playerController;
    if (!player || player->isDead) return;
    // Clockwise; a full round takes 36 seconds.
    const quat turn = from_degrees({0, 0, degrees_a_second * Time::step()});
    const vec3 arm = transform().position() - pointCenter;
    transform().set_position(pointCenter + turn * arm);
    // The same turn goes to place and rotation, so the same side keeps facing the centre.
    transform().set_rotation(glm::normalize(turn * transform().rotation()));
}

void SpindrelCameraController::on_created() {
    SpindrelCharacterScroller::ChangeCharacter.tell(*this, [this](int) { run(take_player()); });
}

void SpindrelCameraController::on_started() {
    fit_view();
    run(take_player());
}

Sequence SpindrelCameraController::take_player() {
    // The game manager makes a new creature only at the end of the frame. Without the wait,
    // playerController could still be empty here.
    co_await seconds(0.05);
    const Ref<SpindrelPlayerController>& player = SpindrelGameManager::Instance->playerController;
    playerTransform = player->object();
    originalDistance = transform().position() - playerTransform->transform().position();
}

void SpindrelCameraController::fit_view() {
    constexpr float least_height = 7, least_width = 12;  // halves
    Camera& camera = need<Camera>();
    // The larger half height wins. Below an aspect of 12 / 7 the width decides: 4:3 gives 9, which
    // still shows 12 units to each side.
    camera.size = std::max(least_height, least_width / camera.aspect());
}

void SpindrelCameraController::on_late_frame() {
    fit_view();
    if (!playerTransform || !SpindrelGameManager::is_playing()) return;
    const SpindrelPlayerController& player = playerTransform->need<SpindrelPlayerController>();
    // The offset is added in world axes; it isn't turned with the creature.
    transform().set_position(smooth_damp(transform().position(), player.shown_place() + originalDistance,
                                         velocity, smoothTime, Time::step()));
    transform().set_rotation(playerTransform->transform().rotation());
}

}  // namespace vt::orbit
