/*
 * Turns the maze wheel after a finger. Steering picks the one finger that leads and hands its
 * places to FindHoleLevelRotate, which only notes the angle wanted; the body is turned towards it
 * in the fixed steps, with clicks on the way. Each frame Steering also moves and fades the grip on
 * the rim.
 */
#include "games/level_packs/find_hole_menu/find_hole_level_rotate.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/scene/time.h"
#include "games/level_packs/common/board_finger.h"
#include "games/level_packs/find_hole_menu/maze.h"
#include "hub/game.h"

namespace vt::find_hole {
namespace {

constexpr float in_degrees = 57.29578f;
constexpr float tooth = 5;  // degrees

}  // namespace

float FindHoleLevelRotate::angle_of(vec2 pointer) const {
    const vec2 away = Camera::main()->to_screen(steeringWheel->transform().position()) - pointer;
    // With x before y the angle is measured from the y axis and runs against the wheel's own,
    // hence the minus in RotateWheel().
    return std::atan2(away.x, away.y);
}

void FindHoleLevelRotate::take(vec2 pointer) {
    move = false;
    angle = angle_of(pointer);
    // Keeps the wheel from jumping when taken: at 30 degrees with the finger at 90 this is 120,
    // and a finger led to 70 gives the goal 120 - 70 = 50.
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
    // Goes only part of the way left, and by the shorter side, so crossing 180 degrees doesn't
    // send it round. As move stays set after release, the wheel still reaches its goal.
    const float step = shorter_way(now, rotation + zRot) * wheel_share(Time::step());
    rb->turn_to(now + step);
    click(std::abs(step));
}

void FindHoleLevelRotate::click(float degrees) {
    constexpr float least_pause = 0.045f;
    since_click_ += degrees;
    // Teeth passed during the pause aren't made up for: 17 degrees give one click and leave 2.
    if (since_click_ < tooth || quiet_ < least_pause) return;
    since_click_ = std::fmod(since_click_, tooth);
    quiet_ = 0;
    hub::play("MazeCog", std::clamp(0.25f + degrees / 8, 0.25f, 0.8f));
}

void Steering::on_started() {
    auto& fingers = object().add<level_packs::BoardFinger>();
    fingers.pressed = [this](int id, vec2 place) { pressed(id, place); };
    fingers.moved = [this](int id, vec2 place) { moved(id, place); };
    fingers.released = [this](int id, vec2, bool) { released(id); };
}

bool Steering::busy() const {
    constexpr double pause = 0.25;
    return finger_ != none && Time::real_now() - moved_at_ < pause;
}

void Steering::pressed(int id, vec2 place) {
    if (busy() || !wheel || !wheel->active()) return;
    finger_ = id;
    place_ = place;
    wheel->take(place);
    hub::play("MazeGrip", 0.6f);
}

void Steering::moved(int id, vec2 place) {
    if (!wheel || !wheel->active()) return;
    // A finger turned away earlier may take over by moving, once the leading one has rested for a
    // quarter of a second.
    if (id != finger_) return pressed(id, place);
    const float before = wheel->angle;
    wheel->RotateWheel(place);
    // Adds up turns both ways; FirstTurn reads the sum.
    led_ += std::abs(shorter_way(before * in_degrees, wheel->angle * in_degrees));
    place_ = place;
    moved_at_ = Time::real_now();
}

void Steering::released(int id) {
    if (id == finger_) finger_ = none;
}

void Steering::on_frame() {
    if (!grip || !wheel) return;
    const bool held = finger_ != none && wheel->active();
    const vec2 away = place_ - Camera::main()->to_screen(wheel->transform().position());
    // Within a pixel of the centre the direction means nothing, so the grip stays put.
    if (held && glm::length(away) > 1) {
        const float turn = std::atan2(away.y, away.x);
        constexpr float rim = 4.21f;
        grip->transform().set_position(vec3(std::cos(turn), std::sin(turn), 0) * rim);
        grip->transform().set_degrees({0, 0, turn * in_degrees + 90});
    }
    Color& tint = grip->need<Sprite>().tint;
    tint.a = std::clamp(tint.a + (held ? 8 : -4) * Time::step(), 0.0f, 1.0f);
}

}  // namespace vt::find_hole
