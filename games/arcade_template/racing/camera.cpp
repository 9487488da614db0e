/*
 * Keeps the view on the car. At the start it notes its distance from the car, its angles, its
 * field of view and how high the car stands in the picture. Late frames follow at that distance,
 * and slides carry it sideways between lanes. A crash starts the zoom, which lasts until the next
 * run, when the noted lens and angles come back.
 */
#include "games/arcade_template/racing/camera.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/arcade_template/racing/game_manager.h"
#include "games/arcade_template/racing/player.h"
#include "games/arcade_template/racing/rules.h"

namespace vt::racing {

void BKL_CameraController::on_started() {
    Camera& lens = need<Camera>();
    defaultFOV_ = lens.field_of_view;
    defaultEulerAngles_ = transform().local_degrees();
    // Measured once, so camera and car must already stand as they should look in a run.
    originalDistance_ = transform().position() - player->transform().position();
    defaultPlayerInViewport_ = player_in_view();
    BKL_PlayerController::PlayerDied.tell(*this, [this] { run(ZoomIn()); });
    BKL_GameManager::GameStateChanged.tell(
        *this, [this](arcade_template::RunState state, arcade_template::RunState) {
            if (state != arcade_template::RunState::Playing) return;
            need<Camera>().field_of_view = defaultFOV_;
            transform().set_local_degrees(defaultEulerAngles_);
        });
}

void BKL_CameraController::on_late_frame() {
    // After a run it follows only if the manager wants it, and then with 0.5 s of delay.
    if (!BKL_GameManager::is_playing() && !BKL_GameManager::Instance->cameraAlwaysfollowPlayer) return;
    constexpr float after_end = 0.5f;
    transform().set_position(
        smooth_damp(transform().position(), player->transform().position() + originalDistance_, velocity_,
                    BKL_GameManager::is_playing() ? smoothTime : after_end, Time::step()));
}

void BKL_CameraController::Shake() {
    // With the defaults 0.1 / 0.3, a third of a second; decreaseFactor must not be 0.
    shake(object(), shakeAmount, shakeDuration / decreaseFactor);
}

float BKL_CameraController::player_in_view() const {
    const Camera& lens = need<Camera>();
    return lens.to_screen(player->transform().position()).y / lens.screen_size().y;
}

Sequence BKL_CameraController::slide(float way) {
    // Starting from a whole number keeps small errors of earlier slides from adding up.
    const float start = whole(transform().position().x), end = start + lane_width * way;
    if (std::abs(end) > outer_lane) co_return;
    const float seconds = BKL_GameManager::Instance->turnTime;
    for (float t = 0; t < seconds && BKL_GameManager::is_playing();) {
        t += Time::step();
        vec3 place = transform().position();
        // The time is added before mixing and capped at 1, so the last step lands exactly on the
        // lane.
        place.x = glm::mix(start, end, std::min(t / seconds, 1.0f));
        transform().set_position(place);
        co_await next_frame();
    }
}

Sequence BKL_CameraController::ZoomIn() {
    constexpr float zoom = 60;          // degrees a second
    constexpr float pitch = 0.8f * 30;  // degrees a second, for a car that is a whole view off
    Camera& lens = need<Camera>();
    while (lens.field_of_view > zoomInFov) {
        co_await next_frame();
        lens.field_of_view = std::max(lens.field_of_view - zoom * Time::step(), zoomInFov);
    }
    while (!BKL_GameManager::is_playing()) {
        vec3 degrees = transform().local_degrees();
        // The further off, the faster: a car that stood at 0.3 and is now at 0.1 gives 0.2 * 24,
        // or 4.8 degrees a second.
        degrees.x += (defaultPlayerInViewport_ - player_in_view()) * pitch * Time::step();
        transform().set_local_degrees(degrees);
        co_await next_frame();
    }
}

}  // namespace vt::racing
