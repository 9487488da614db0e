/*
 * Leads from the menu into the flight. The coroutine start() switches on pause, camera, pilot and
 * the growth of the rings, with waits between them, while on_frame moves the camera's pivot and
 * brings back its turning speed. The Play event sets it off, or on_started does with playOnStart,
 * and then the waits are 0.
 */
#include "games/action/flying/start.h"

#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "games/action/flying/menu.h"
#include "games/action/flying/pause.h"
#include "games/action/flying/pickups.h"

namespace vt::flying {

void StartLevelController::on_created() {
    // With playOnStart nothing is heard here, so the PublishPlay in on_started can't start the
    // level a second time.
    if (!playOnStart) UIEventsPublisher::OnPlayEvent.tell(*this, [this] { StartLevel(); });
}

void StartLevelController::on_started() {
    follow_cam_ = first_of<FollowCamera>();
    if (!follow_cam_) {
        log_warning("在场景中找不到FollowCamera组件。");
        return set_enabled(false);
    }
    // The speed is kept and set to 0 in one step; on_frame gives it back by degrees.
    turn_speed_ = std::exchange(follow_cam_->turn_speed, 0.0f);
    if (!playOnStart) return;
    StartLevel();
    if (UIEventsPublisher* publisher = first_of<UIEventsPublisher>()) publisher->PublishPlay();
}

Sequence StartLevelController::start() {
    const auto pause = [this](float length) { return seconds(playOnStart ? 0 : length); };
    level_started_ = true;
    if (PauseController* controller = first_of<PauseController>()) controller->set_enabled(true);
    co_await pause(3);
    if (MenuFadeInController* menu = first_of<MenuFadeInController>(); menu && menu->mainMenu)
        menu->mainMenu->set_active(false);
    init_pivot_pos_ = follow_cam_->pivot->transform().local_position();
    tween_in_start_time_ = Time::now();
    is_tweening_in_ = true;
    follow_cam_->set_enabled(true);
    co_await pause(2);
    userControl->set_enabled(true);
    co_await pause(2);
    if (enablePickupGrowingOnStart) PickupSphere::growingEnabled = true;
}

void StartLevelController::on_frame() {
    if (!is_tweening_in_) return;
    // The blend passes 0.99 after about 6.7 seconds and then snaps to its end. The plane obeys two
    // seconds in, while the camera is still moving.
    float progress =
        glm::smoothstep(0.0f, 1.0f, static_cast<float>(Time::now() - tween_in_start_time_) * 0.14f);
    if (progress > 0.99f) {
        progress = 1;
        is_tweening_in_ = false;
    }
    follow_cam_->turn_speed = progress * turn_speed_;
    follow_cam_->pivot->transform().set_local_position(
        glm::mix(init_pivot_pos_, cameraPivotFinalPosition, progress));
}

}  // namespace vt::flying
