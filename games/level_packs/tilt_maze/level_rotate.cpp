/*
 * Turns the maze's wheel after a finger. Steering follows one finger at a time: take() records how
 * wheel and finger stand to each other, RotateWheel() sets the wanted angle, and on_fixed_step()
 * moves the body part of the way there and clicks. A drag must begin with take(), or the wheel
 * would jump to the finger.
 */
#include "games/level_packs/tilt_maze/level_rotate.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/input/pointer_event.h"
#include "engine/scene/time.h"
#include "games/level_packs/tilt_maze/maze.h"
#include "hub/game.h"

namespace vt::tilt_maze {
namespace {

constexpr float in_degrees = 57.29578f;
constexpr float tooth = 5;  // degrees

}  // namespace

float FindHoleLevelRotate::angle_of(vec2 pointer) const {
    const vec2 away = Camera::main()->to_screen(steeringWheel->transform().position()) - pointer;
    // With x before y the angle is measured from the vertical and grows clockwise, hence the minus
    // in RotateWheel.
    return std::atan2(away.x, away.y);
}

void FindHoleLevelRotate::take(vec2 pointer) {
    move = false;
    angle = angle_of(pointer);
    // With the wheel at 10 degrees and the finger at 30 this is 40. A resting finger then asks for
    // 40 - 30 = 10, so nothing moves; at 20 it asks for 20.
    zRot = steeringWheel->transform().degrees().z + angle * in_degrees;
}

void FindHoleLevelRotate::RotateWheel(vec2 pointer) {
    move = true;
    angle = angle_of(pointer);
    rotation = -angle * in_degrees;
}

void FindHoleLevelRotate::on_fixed_step() {
    quiet_ += Time::step();
    if (!move) return;
    const float now = transform().degrees().z;
    const float step = shorter_way(now, rotation + zRot) * wheel_share(Time::step());
    rb->turn_to(now + step);
    click(std::abs(step));
}

void FindHoleLevelRotate::click(float degrees) {
    constexpr float least_pause = 0.045f;
    since_click_ += degrees;
    if (since_click_ < tooth || quiet_ < least_pause) return;
    // Only the remainder is kept: 12 gathered degrees give one click and leave 2, so teeth passed
    // during the pause do not sound later in a burst.
    since_click_ = std::fmod(since_click_, tooth);
    quiet_ = 0;
    hub::play("MazeCog", std::clamp(0.25f + degrees / 8, 0.25f, 0.8f));
}

void Steering::take(const PointerEvent& event) {
    finger_ = event.id;
    place_ = event.position;
    wheel->take(place_);
}

void Steering::on_pointer_down(const PointerEvent& event) {
    if (!wheel->active()) return;
    take(event);
    hub::play("MazeGrip", 0.6f);
}

void Steering::on_drag(const PointerEvent& event) {
    if (!wheel->active()) return;
    if (!finger_) take(event);  // the other one was lifted
    if (finger_ != event.id) return;
    place_ = event.position;
    wheel->RotateWheel(place_);
}

void Steering::on_pointer_up(const PointerEvent& event) {
    if (finger_ == event.id) finger_.reset();
}

void Steering::on_frame() {
    const bool held = finger_ && wheel->active();
    const vec2 away = place_ - Camera::main()->to_screen(wheel->transform().position());
    // Within a pixel of the centre the direction means little, so the grip stays where it was.
    if (held && glm::length(away) > 1) {
        const float turn = std::atan2(away.y, away.x);
        constexpr float rim = 4.21f;
        grip->transform().set_position(vec3(std::cos(turn), std::sin(turn), 0) * rim);
        grip->transform().set_degrees({0, 0, turn * in_degrees + 90});
    }
    Color& tint = grip->need<Sprite>().tint;
    // Fades in within an eighth of a second and out within a quarter.
    tint.a = std::clamp(tint.a + (held ? 8 : -4) * Time::step(), 0.0f, 1.0f);
}

}  // namespace vt::tilt_maze
