/*
 * Moves the camera after the plane, turns speed and steering into lean, engine pitch and field of
 * view, and tells the game which buttons are held. The buttons keep no common list: each has the
 * ids of its own fingers, and they call let_go on one another so that a finger holds one button at
 * a time.
 */
#include "games/arcade/plane_main/plane_main_view.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/input/pointer_event.h"
#include "engine/model/environment.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/sound/sound_source.h"
#include "engine/ui/image.h"
#include "games/arcade/plane_main/plane_main_player.h"

namespace vt::plane_main {

void cameraRotate::on_started() {
    player = find_tagged("player");
    dist = transform().position().z - player->transform().position().z;
}

void cameraRotate::on_late_frame() {
    const vec3 degrees = transform().degrees(), place = transform().position();
    // The short way around: with the plane at 350 degrees and the camera at 10 this is -20, not
    // 340.
    const float beside = std::remainder(player->transform().degrees().z - degrees.z, 360.0f);
    const float roll = smooth_damp(degrees.z, degrees.z + beside, zVelocity, smooth, Time::step());
    transform().set_degrees({degrees.x, degrees.y, roll});
    transform().set_position({place.x, place.y, player->transform().position().z + dist});

    // Up and sun roll with the camera, so the light keeps its direction within the view.
    const quat turn = from_degrees({0, 0, roll});
    Environment& air = need<Environment>();
    air.up = turn * vec3(0, 1, 0);
    air.sun_from = turn * vec3(-0.5f, 0.9f, -0.9f);
}

void cameraJump::camera_jump() {
    shake(object(), strength, jumpLength);
}

void PlaneFlight::on_started() {
    player_ = find_tagged("player")->need<playerControl>();
}

void PlaneFlight::on_frame() {
    constexpr float most = 32;
    const float wanted = -most * player_->roll() / player_->speedRotate;
    // Capped at 1, or a frame longer than an eighth of a second would overshoot the lean.
    lean_ = glm::mix(lean_, wanted, std::min(8 * Time::step(), 1.0f));
    const float sway = 2 * std::sin(static_cast<float>(Time::now()) * 2.3f);
    transform().set_local_degrees({0, 0, lean_ + sway});
    const float pace = player_->speed / playerControl::top_speed;
    need<SoundSource>().set_pitch(0.7f + 0.7f * pace);
    // Past 0.4 seconds a frame would make the factor negative and turn the widening into a
    // narrowing.
    rush_ *= std::max(1 - 2.5f * Time::step(), 0.0f);
    Camera::main()->field_of_view = 58 + 16 * pace + rush_;
}

void btncontrol::on_pointer_enter(const PointerEvent& event) {
    // The others let go first, so their keyUp comes before this keyDown.
    for (const auto& button : all_of<btncontrol>())
        if (&*button != this) button->let_go(event.id);
    if (std::find(fingers_.begin(), fingers_.end(), event.id) != fingers_.end()) return;
    fingers_.push_back(event.id);
    if (fingers_.size() > 1) return;
    scale_to(object(), 0.92f, 0.06f).in_real_time();
    need<RoundBox>().border = 12;
    keyDown();
}

void btncontrol::on_pointer_up(const PointerEvent& event) {
    for (const auto& button : all_of<btncontrol>()) button->let_go(event.id);
    let_go(event.id);  // also when it was hidden
}

void btncontrol::let_go(int finger) {
    // A finger that is not on this button changes nothing, and keyUp waits for the last one to
    // leave.
    if (std::erase(fingers_, finger) == 0 || !fingers_.empty()) return;
    scale_to(object(), 1, 0.1f).in_real_time();
    need<RoundBox>().border = 5;
    keyUp();
}

}  // namespace vt::plane_main
