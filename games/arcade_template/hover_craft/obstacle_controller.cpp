/*
 * Takes an obstacle through three stages: enabling it draws a distance and a duration, a coroutine
 * waits for the craft, and a switch on obstacleType starts the movement. Barriers, hinge, wall and
 * rock share one quarter-turn coroutine and differ only in pivot and axis, while boxes, pyramid,
 * spindle, bomb and ball have coroutines of their own. The game manager must exist before an
 * obstacle is enabled, and so must a craft unless player is already set.
 */
#include "games/arcade_template/hover_craft/obstacle_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/physics/collider3.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade_template/hover_craft/effects.h"
#include "games/arcade_template/hover_craft/game_manager.h"
#include "games/arcade_template/hover_craft/path.h"
#include "games/arcade_template/hover_craft/player_controller.h"

namespace vt::hover_craft {
namespace {

constexpr vec3 x_axis{1, 0, 0}, y_axis{0, 1, 0}, z_axis{0, 0, 1};

float any_side() {
    return Random::chance(0.5f) ? 1.0f : -1.0f;
}

/// 1 towards the player's left (+z), -1 towards the right: inwards from an outer lane, else to the craft.
float way_to_craft(float own_z, float craft_z) {
    // Rounding lets a place slightly off the lane's middle still count as outer: 5.8 becomes 6 and
    // gives -1.
    const float lane = std::nearbyint(own_z);
    if (std::abs(lane) == outer_lane) return lane > 0 ? -1.0f : 1.0f;
    return craft_z == own_z ? any_side() : std::copysign(1.0f, craft_z - own_z);
}

}  // namespace

void MagluntObstacleController::on_enabled() {
    if (!player) player = first_of<MagluntPlayerController>()->object();
    const MagluntGameManager& game = *MagluntGameManager::Instance;
    checkingDistance = Random::real(game.minCheckingDistance, game.maxCheckingDistance);
    handlingTime = Random::real(game.minObstacleHandlingTime, game.maxObstacleHandlingTime);
    run(CheckAndDoFunction());
}

// Only a bomb reacts here. For the other types it is the craft's own trigger handler that ends the
// run.
void MagluntObstacleController::on_trigger_enter(const Contact& contact) {
    if (obstacleType != MagluntObstacleType::BOMB || contact.other.tag() != "Player") return;
    MagluntGameManager::Instance->ObstacleExplore(transform().position());
    object().set_active(false);
}

// Fast at first, then slowing: half the time already gives 1 - 0.5^4 = 0.9375. The clamp holds the
// result at 1 once t has run past the end.
float MagluntObstacleController::EaseOutQuart(float t) {
    return 1 - std::pow(glm::clamp(t, 0.0f, 1.0f) - 1, 4.0f);
}

Sequence MagluntObstacleController::CheckAndDoFunction() {
    // A frame passes before the first measurement, even for an obstacle enabled close to the
    // craft.
    do co_await next_frame();
    while (glm::distance(transform().position(), player->transform().position()) > checkingDistance);
    move();
}

void MagluntObstacleController::move() {
    using enum MagluntObstacleType;
    switch (obstacleType) {
        case BOXES:
            return DoHide();
        case ROLLING_ROCK:
            return DoRoll();
        // The left barrier's body reaches from its origin to +z, and a quarter turn about -x
        // carries +z up to +y. The right one is mirrored, hence the opposite axis.
        case LEFT_BARRIER:
            return turn_about_itself(-x_axis);
        case RIGHT_BARRIER:
            return turn_about_itself(x_axis);
        case PYRAMID:
            run(GrowUp());
            return;
        case ROTATING_WALL:
            return DoRotating();
        case SPINDLE:
        case BOMB:
            run(Spinning());
            return;
        case HINGE:
            return turn_about_itself(z_axis);
        case ROLLING_BALL:
            run(Rolling());
    }
}

void MagluntObstacleController::DoHide() {
    const int boxes = object().child_count();
    const int first = Random::range(0, boxes);
    run(RollOut(object().child(first)));
    if (boxes < 2 || !Random::chance(0.7f)) return;
    // An offset from 1 to boxes - 1 can't lead back to the first box: with five boxes, first 3 and
    // offset 4 give 7 % 5 = 2. The test for fewer than two boxes keeps that range from being
    // empty.
    run(RollOut(object().child((first + Random::range(1, boxes)) % boxes)));
}

// Sinks the box for about a second, so by roughly 6 units.
Sequence MagluntObstacleController::RollOut(Ref<Object> box) {
    constexpr float speed = 6;
    for (float t = 0; t < 1; t += Time::step()) {
        box->transform().move_local({0, -speed * Time::step(), 0});
        co_await next_frame();
    }
}

void MagluntObstacleController::DoRoll() {
    const vec3 place = transform().position();
    // Rounded, so that a craft less than half a unit off the rock's lane counts as being in it,
    // and the side is then left to chance.
    const float away = std::nearbyint(player->transform().position().z - place.z);
    const float side = way_to_craft(place.z, place.z + away);
    // The pivot is the lower edge on the chosen side. With size 3 it lies 1.5 down and 1.5 aside,
    // and a quarter turn about it sets the rock down 3 units further, one lane on.
    run(Rotating(place + vec3(0, -size.y, side * size.z) * 0.5f, x_axis * side, 90));
}

void MagluntObstacleController::DoRotating() {
    const float side = way_to_craft(transform().position().z, player->transform().position().z);
    // The wall's body points along +x; about -y that end swings to +z, the left, which matches
    // side 1.
    turn_about_itself(-y_axis * side);
}

void MagluntObstacleController::turn_about_itself(vec3 axis) {
    run(Rotating(transform().position(), axis, 90));
}

// Works out the pose from the starting arm and rotation each frame instead of adding small turns,
// so no error builds up. Capping t at handlingTime makes the last pose exactly the full angle.
Sequence MagluntObstacleController::Rotating(vec3 rotatingPoint, vec3 axis, float angle) {
    const vec3 arm = transform().position() - rotatingPoint;
    const quat rest = transform().rotation();
    for (float t = 0; t < handlingTime;) {
        t = std::min(t + Time::step(), handlingTime);
        const quat turn = glm::angleAxis(glm::radians(angle * t / handlingTime), axis);
        transform().set_position(rotatingPoint + turn * arm);
        transform().set_rotation(turn * rest);
        co_await next_frame();
    }
    const Collider3::Bounds bounds = need<Collider3>().bounds();
    raise_dust((bounds.min + bounds.max) * 0.5f, bounds.max - bounds.min);
}

Sequence MagluntObstacleController::GrowUp() {
    const vec3 start = transform().local_scale();
    for (float t = 0; t < handlingTime;) {
        t += Time::step();
        // Only the height changes, from its starting scale to 1.
        const float height = glm::mix(start.y, 1.0f, EaseOutQuart(t / handlingTime));
        transform().set_local_scale({start.x, height, start.z});
        co_await next_frame();
    }
}

// Has no end of its own; at 120 degrees a second a full turn takes three seconds.
Sequence MagluntObstacleController::Spinning() {
    constexpr float speed = 120;
    const float side = any_side();
    for (;;) {
        transform().turn({0, side * speed * Time::step(), 0});
        co_await next_frame();
    }
}

Sequence MagluntObstacleController::Rolling() {
    constexpr float degrees_a_unit = 12;
    const float start = transform().position().z, side = std::nearbyint(start) == outer_lane ? -1.0f : 1.0f;
    // Sized to reach the mirrored place in handlingTime: from z = -6 the ball covers 12 units. The
    // start must lie off the middle, since the speed grows out of its distance from there.
    const float speed = std::abs(2 * start) / handlingTime;
    while (transform().position().z * side < outer_lane) {
        const float way = side * speed * Time::step();
        transform().turn({degrees_a_unit * way, 0, 0});
        transform().move({0, 0, way});
        co_await next_frame();
    }
}

}  // namespace vt::hover_craft
