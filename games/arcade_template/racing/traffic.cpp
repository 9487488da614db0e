/*
 * Makes the cars of the traffic and drives them. make_traffic_car assembles the object, and
 * on_enabled gets it ready from isReverseCar, which has to be set before the car is enabled. Fixed
 * steps move the body and look for obstacles; a free lane beside it starts Turn and Rotate, which
 * run side by side over the frames. turning_ keeps a second lane change from starting meanwhile,
 * and stopTurn_ ends both after a crash.
 */
#include "games/arcade_template/racing/traffic.h"

#include <algorithm>

#include "engine/model/model.h"
#include "engine/physics/physics3.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade_template/racing/game_manager.h"
#include "games/arcade_template/racing/models.h"
#include "games/arcade_template/racing/player.h"
#include "games/arcade_template/racing/rules.h"
#include "games/common/models.h"
#include "hub/game.h"

namespace vt::racing {
namespace {

constexpr float eye_height = 0.5f;  // above the car's own place
constexpr float sees_ahead = 15, needs_free = 10;

/// An oncoming car shines: two large lamps, and their light on the road before it.
Solid beams() {
    using namespace solids;
    const Solid light =
        extrude({{-0.35f, 0}, {0.35f, 0}, {1.3f, 15}, {-1.3f, 15}}, 0.02f, 0).turned({90, 0, 0});
    const Solid lamp = cylinder(0.36f, 0.04f, 0, 14).turned({90, 0, 0}).at({0, 0.9f, 0.4f});
    const Solid one = (light + lamp).coloured(Color::hex(0xfff0b8)).glowing(1);
    return one.at({0.72f, 0, 0}) + one.at({-0.72f, 0, 0});
}

bool meets(vec3 from, vec3 way, float length) {
    return static_cast<bool>(Physics3::ray(from, way, length, {.start = false}));
}

}  // namespace

void BKL_CarController::on_enabled() {
    // A car is used again, so what the last drive left must go: a turning_ above 0 would keep
    // on_fixed_step from looking ahead.
    stopMoving_ = stopTurn_ = passed_ = false;
    turning_ = 0;
    object().at("Beams").set_active(isReverseCar);
    movingDirection_ = {0, 0, isReverseCar ? -1.0f : 1.0f};
    transform().set_degrees({0, isReverseCar ? 180.0f : 0.0f, 0});
    Body3& body = need<Body3>();
    // Held at its height and upright until stop_driving frees all axes.
    body.moves_along = {true, false, true};
    body.turns_about = {false, false, false};
}

void BKL_CarController::stop_driving() {
    stopMoving_ = stopTurn_ = true;
    object().at("Beams").set_active(false);
    Body3& body = need<Body3>();
    body.moves_along = body.turns_about = glm::bvec3(true);
}

void BKL_CarController::on_fixed_step() {
    Body3& body = need<Body3>();
    if (!stopMoving_) body.move_to(body.position() + movingDirection_ * speed * Time::step());
    if (isReverseCar || stopTurn_ || turning_ > 0) return;
    if (meets(body.position() + vec3(0, eye_height, 0), movingDirection_, sees_ahead)) CheckAndTurn();
}

/// The player hears whom it passes.
void BKL_CarController::on_frame() {
    const BKL_GameManager& game = *BKL_GameManager::Instance;
    const vec3 from_player = transform().position() - game.playerController->transform().position();
    if (passed_ || from_player.z > 0 || !BKL_GameManager::is_playing()) return;
    passed_ = true;
    constexpr float heard = 14;
    // Falls off sideways only: 3.5 units away gives 0.75, played at 0.7 * 0.75 = 0.525, and from
    // 14 units on nothing is heard.
    const float nearness = 1 - std::abs(from_player.x) / heard;
    if (nearness > 0) hub::play("RacePass", 0.7f * nearness, isReverseCar ? 1.15f : 0.85f);
}

void BKL_CarController::CheckAndTurn() {
    const vec3 eye = need<Body3>().position() + vec3(0, eye_height, 0), right{1, 0, 0}, ahead{0, 0, 1};
    const bool right_taken = meets(eye, right, lane_width), left_taken = meets(eye, -right, lane_width);
    const int way = side_to_try(eye.x, left_taken, right_taken, Random::real(0, 1));
    if (way == 0) return;
    // way is 1 for the lane on the right and -1 for the left. A free spot beside isn't enough:
    // from the middle of that lane 10 units must be free both ahead and behind. If they aren't,
    // on_fixed_step asks again at its next step.
    const vec3 beside = eye + right * (lane_width * static_cast<float>(way));
    if (!meets(beside, ahead, needs_free) && !meets(beside, -ahead, needs_free)) turn(way);
}

void BKL_CarController::turn(int way) {
    const auto side = static_cast<float>(way);
    run(Turn(lane_width * side));
    run(Rotate(-15 * side));
}

Sequence BKL_CarController::Turn(float x) {
    ++turning_;
    const float start = transform().position().x;
    for (float t = 0; t < turnTime && !stopTurn_;) {
        t += Time::step();
        vec3 place = transform().position();
        // Reckoned from the start rather than added up, so a full turn ends exactly x away: with x
        // = 4 and turnTime = 0.5 the car has moved 2 after 0.25 seconds. y and z are read anew,
        // which lets the driving go on.
        place.x = start + x * std::min(t / turnTime, 1.0f);
        transform().set_position(place);
        co_await next_frame();
    }
    --turning_;
}

Sequence BKL_CarController::Rotate(float angle) {
    ++turning_;
    // turned is measured from facing straight down the road, which fits since oncoming cars never
    // change lanes. turn passes -15 for the right, and the minus here makes it a yaw of +15.
    const quat straight = transform().rotation(), turned = from_degrees({0, -angle, 0});
    for (float t = 0; t < turnTime && !stopTurn_;) {
        t += Time::step();
        transform().set_rotation(blend(straight, turned, turned_share(t / turnTime)));
        co_await next_frame();
    }
    --turning_;
}

void BKL_CarController::on_contact_enter(const Contact& contact) {
    if (stopMoving_) return;
    const std::string& tag = contact.other.tag();
    // In a run the player's own crash stops the car.
    const bool run_over = !BKL_GameManager::is_playing();
    // Another car counts at any time, the player only while no run is being played.
    if (tag != "Car" && !(tag == "Player" && run_over)) return;
    // The push waits for the next fixed step, when stop_driving has already freed the body to rise
    // and tumble.
    run(AddForce(transform().position() - contact.other.transform().position()));
    stop_driving();
}

Sequence BKL_CarController::AddForce(vec3 dirCollision) {
    for (int i = 0; i < 2; ++i) {
        co_await next_fixed_step();
        Body3& body = need<Body3>();
        // The 6 upwards lifts the push: from (0, 0, 4) it becomes about (0, 83, 55). It also
        // leaves something to normalize when both stand at the same place.
        body.add_force(glm::normalize(dirCollision + vec3(0, 6, 0)) * 100.0f);
        body.add_torque(dirCollision * 40.0f);
    }
}

Object& make_traffic_car(const TrafficCar& plan) {
    Object& car = Object::make(plan.name);
    car.set_tag("Car");
    Model::make("Look", mesh_of(plan.make), &car, {0, -1, 0}).shadow = 1;
    const float front = plan.size.z / 2;
    Model& light = Model::make("Beams", mesh_of(beams), &car, {0, -0.93f, front});
    light.tint = Color::white.with_alpha(0.6f);
    light.rim = 0;
    car.add<BoxCollider3>([&](BoxCollider3& solid) {
        constexpr float clearance = 0.25f;  // nothing touches the road until a crash
        // With a height of 1.5 the box is 1.25 high and its middle lies at -0.125, so it reaches
        // from 0.25 to 1.5 above the road.
        solid.size = plan.size - vec3(0, clearance, 0);
        solid.offset = {0, (plan.size.y + clearance) / 2 - 1, 0};
    });
    car.add<Body3>([](Body3& body) { body.mass = 2; });
    car.add<BKL_CarController>();
    return car;
}

}  // namespace vt::racing
