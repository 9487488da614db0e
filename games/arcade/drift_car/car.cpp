/*
 * Drives the car on fuel and draws what it leaves behind. Each fixed step of a started game steers
 * the car and burns fuel; the step that finds the tank empty finishes the game, and later ones let
 * the car roll out. Filled rings put fuel back through an event until the game is finished. The
 * trail component lays or releases marks when drifting begins or ends, and the bounds manager puts
 * walls at the edges of the camera's view.
 */
#include "games/arcade/drift_car/car.h"

#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/physics/collider2.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/arcade/drift_car/circles.h"
#include "games/arcade/drift_car/game_manager.h"
#include "games/arcade/drift_car/upgrades.h"
#include "games/arcade/framework/events.h"

namespace vt::drift_car {

void sparkle(vec3 place, int count) {
    throw_particles(place, count,
                    {.life = {0.3f, 0.6f},
                     .speed = {1, 4},
                     .size = {0.08f, 0.22f},
                     .colors = {Color::white, look::spark},
                     .gravity = {0, 0, 0},
                     .drag = 3});
}

void Cindral_Car::on_created() {
    Cindral_Events::GameStarted += handler<&Cindral_Car::OnGameStarted>(*this);
    Cindral_Events::CircleFilled += handler<&Cindral_Car::OnCircleFilled>(*this);
    body_ = need<Body2>();
    motion_.velocity = {0, handling.velocity};
}

void Cindral_Car::OnGameStarted() {
    // The upgrade raises the full size itself, so progress starts at 1: with 20 extra, 120 of 120.
    // Both fields are changed in place, which counts on one call per car.
    startTankCapacity += static_cast<float>(Cindral_UpgradeManager::GetAdditionalTankCapacity());
    currentTankCapacity = startTankCapacity;
    tankMinusPerSecond *= Cindral_UpgradeManager::GetTankLoseMultiplier();
}

void Cindral_Car::OnCircleFilled(Cindral_Circle& circle) {
    constexpr int fuel_of_ring = 7;
    // A car that rolls out after the run would drive on behind the result.
    if (!Cindral_GameManager::IsGameFinished()) IncreaseTankCapacity(fuel_of_ring + circle.coins_taken());
}

void Cindral_Car::IncreaseTankCapacity(int value) {
    currentTankCapacity += static_cast<float>(value);
    Cindral_Events::PlayerFuelIncreased.Call(value);
}

void Cindral_Car::on_fixed_step() {
    if (!Cindral_GameManager::IsGameStarted()) return;
    // Tested before driving, so the step that empties the tank still drives. A tank of 100 at 8 a
    // second lasts 12.5 seconds without rings.
    if (currentTankCapacity <= 0)
        return Cindral_GameManager::IsGameFinished() ? StopCar() : Cindral_GameManager::Finish();
    UpdateLocalVelocity();
    currentTankCapacity -= tankMinusPerSecond * Time::step();
}

void Cindral_Car::UpdateLocalVelocity() {
    // The spin is read back from the body because contacts can change it. The velocity in motion_
    // is in the car's own frame, with y forward, and is turned into the world's at the end, where
    // it replaces the body's.
    motion_.turn = body_->turn_speed();
    motion_ = steered(motion_, handling, Cindral_TouchpadInput::Instance()->held(), isInCollisionWithBound,
                      glm::length(body_->velocity()), Time::step());
    body_->set_turn_speed(motion_.turn);
    body_->set_velocity(vec2(transform().rotation() * vec3(motion_.velocity, 0)));
}

void Cindral_Car::StopCar() {
    // Starts from the body's world velocity and leaves motion_ alone, so IsDrifting keeps its last
    // answer.
    const Motion rolling = rolled_out({body_->velocity(), body_->turn_speed()}, handling, Time::step());
    body_->set_turn_speed(rolling.turn);
    body_->set_velocity(rolling.velocity);
}

void Cindral_Car::on_contact_enter(const Contact& contact) {
    isInCollisionWithBound = true;
    sparkle(contact.point, 8);
}

void Cindral_Car::on_contact_exit(const Contact&) {
    isInCollisionWithBound = false;
    body_->set_turn_speed(0);
}

void Cindral_CarTrail::on_frame() {
    const bool drifting = need<Cindral_Car>().IsDrifting();
    // A run that ends in a drift leaves the car drifting: it must not smoke on where it has stopped.
    smoke->rate = drifting && !Cindral_GameManager::IsGameFinished() ? 40 : 0;
    // Goes on only when drifting begins or ends; otherwise marks would be made anew in each frame
    // of a drift.
    if (std::exchange(wasDrifting, drifting) == drifting) return;
    drifting ? GenerateTrails() : UnparentTrails();
}

void Cindral_CarTrail::GenerateTrails() {
    for (const Ref<Object>& wheel : wheels) {
        Object& mark = Object::make("Trail", *wheel);
        mark.add<Trail>([](Trail& trail) {
            trail.seconds = 2.5f;
            trail.width = 0.16f;
            trail.tint = Color::hex(0x1b2238, 0.75f);
            trail.order_in_layer = 3;
        });
        trails_.emplace_back(mark);
    }
}

void Cindral_CarTrail::UnparentTrails() {
    for (const Ref<Object>& trail : trails_) {
        Trail& mark = trail->need<Trail>();
        mark.emitting = false;
        // Without its parent the mark stays where it was drawn while the car drives on, and it is
        // kept for as long as its last piece needs to fade.
        trail->set_parent(nullptr);
        destroy(*trail, mark.seconds);
    }
    trails_.clear();
}

void Cindral_BoundsManager::on_started() {
    constexpr float thickness = 1;
    const vec2 half = need<Camera>().half_extent();
    const auto wall = [this](const char* name, vec2 place, vec2 size) {
        Object& bound = Object::make(name, object());
        bound.transform().set_local_position(vec3(place, 0));
        bound.add<BoxCollider2>([size](BoxCollider2& box) {
            box.size = size;
            box.material = {.friction = 0};
        });
    };
    // Walls are centred on the edge: at a half width of 5 the right one reaches from 4.5 to 5.5.
    // As children of the camera they move with the view.
    wall("leftBound", {-half.x, 0}, {thickness, 2 * half.y});
    wall("rightBound", {half.x, 0}, {thickness, 2 * half.y});
    wall("BottonBound", {0, -half.y}, {2 * half.x, thickness});
}

}  // namespace vt::drift_car
