/*
 * Moves the rocket from lane to lane and sets the one speed that all lines share. A press changes
 * the lane at once and starts a glide from wherever the rocket is; the frames after it carry the
 * rocket there. Pause and crash both stop the steering and the lines, but only a pause can be
 * taken back.
 */
#include "games/arcade/space_lanes/rocket.h"

#include <algorithm>

#include "engine/input/input.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/arcade/space_lanes/lines.h"
#include "games/arcade/space_lanes/rockets.h"
#include "games/arcade/space_lanes/rules.h"
#include "games/common/swipe.h"
#include "hub/game.h"

namespace vt::space_lanes {
namespace {

float outermost_lane() {
    return SpaceAdventureObstacleLineSpawner::Instance()->randomizeObstaclesXOffest;
}

}  // namespace

void SpaceAdventureRocketController::on_started() {
    // Without this endPos would still be the origin, and the rocket would glide there from its
    // place at the bottom.
    UpdatePosition();
    // The speed is static and a crash leaves it at 0, so each run has to set it again.
    UpdateObstaclesSpeed(speed);
    show_chosen(*parts);
}

void SpaceAdventureRocketController::UpdatePosition() {
    duration = 0;
    // The glide starts at the present place, even between two lanes: a second press at x 0.4 on
    // the way to 1 leads from 0.4 to 2, without a jump.
    startPos = transform().position();
    endPos = {lane, startPos.y, startPos.z};
}

void SpaceAdventureRocketController::on_frame() {
    constexpr float equal = 1e-5f;
    if (paused) return;
    // Taken before the presses are read, so a rocket at rest starts to move in the frame after the
    // press.
    const bool changingLanes = glm::distance(transform().position(), endPos) > equal;
    const Way half = pressed_half();
    if (Input::pressed("a") || Input::pressed("left") || half == Way::left) MoveLeft();
    if (Input::pressed("d") || Input::pressed("right") || half == Way::right) MoveRight();
    if (!changingLanes || changeLanesSpeed == 0) return;
    duration = glide(duration, Time::step(), changeLanesSpeed);
    // The last frame mostly overshoots: steps of 0.3 give 0.9 and then 1.2, which has to count as
    // 1.
    transform().set_position(glm::mix(startPos, endPos, std::clamp(duration, 0.0f, 1.0f)));
}

void SpaceAdventureRocketController::MoveLeft() {
    if (lane > -outermost_lane()) move(-1, "Move-Left", left_arrow);
}

void SpaceAdventureRocketController::MoveRight() {
    if (lane < outermost_lane()) move(1, "Move-Right", right_arrow);
}

void SpaceAdventureRocketController::move(int way, const char* clip, const Ref<Object>& arrow) {
    need<Animator>().play(clip);
    hub::play("LanesSteer");
    punch_scale(*arrow, 0.25f, 0.2f);
    // The lane is ahead of the picture, so the limits in MoveLeft and MoveRight hold even for
    // quick presses during a glide.
    lane += way;
    UpdatePosition();
}

void SpaceAdventureRocketController::Crashed() {
    crashed_ = true;
    Pause();
    flame->set_active(false);
    crashedParticles->set_active(true);
}

void SpaceAdventureRocketController::Pause() {
    paused = true;
    UpdateObstaclesSpeed(0);
}

void SpaceAdventureRocketController::Resume() {
    // Keeps the lines at 0 after a crash, whoever calls this.
    if (crashed_) return;
    paused = false;
    UpdateObstaclesSpeed(speed);
}

void SpaceAdventureRocketController::UpdateObstaclesSpeed(float obstaclesSpeed) {
    SpaceAdventureObstaclesLine::speed = obstaclesSpeed;
}

void SpaceAdventureCameraController::on_late_frame() {
    vec3 place = transform().position();
    // Above 1, in a very long frame, the camera would swing past its target.
    const float share = std::clamp(smoothSpeed * Time::step(), 0.0f, 1.0f);
    place.x = lean(place.x, target->transform().position().x, offset.x, share);
    transform().set_position(place);
}

}  // namespace vt::space_lanes
