/*
 * Flies the craft: while the game is being played, a frame moves it forward, steers it, counts
 * down the laser and magnet modes and then either shoots or looks for ground below. Trigger
 * contacts feed this loop by refilling the mode timers, or end the run on an obstacle. Missing
 * ground hands the craft to a coroutine that sinks it. The start handler has to run before the
 * first frame, because it creates the sway that hovering writes to and the lasers that the modes
 * switch.
 */
#include "games/arcade_template/hover_craft/player_controller.h"

#include <cmath>
#include <utility>

#include "engine/draw/line.h"
#include "engine/model/model.h"
#include "engine/motion/easing.h"
#include "engine/physics/collider3.h"
#include "engine/physics/contact.h"
#include "engine/physics/physics3.h"
#include "engine/scene/time.h"
#include "games/arcade_template/hover_craft/camera_controller.h"
#include "games/arcade_template/hover_craft/effects.h"
#include "games/arcade_template/hover_craft/game_manager.h"
#include "games/arcade_template/hover_craft/item_controller.h"
#include "games/arcade_template/hover_craft/obstacle_controller.h"
#include "games/arcade_template/hover_craft/path.h"
#include "games/arcade_template/hover_craft/ui_manager.h"
#include "games/common/rising_word.h"
#include "games/common/swipe.h"
#include "hub/game.h"

namespace vt::hover_craft {

// Both speeds rise by the same amount, so laser mode keeps its lead over normal flight.
void MagluntPlayerController::IncreaseSpeed() {
    normalSpeed += speedIncreaseFactor;
    maxSpeed += speedIncreaseFactor;
}

// A negative time leaves the object active, which the fall needs because it goes on moving the
// craft.
void MagluntPlayerController::Die(float disappearAfter) {
    PlayerDied();
    if (disappearAfter >= 0) delay(disappearAfter, [this] { object().set_active(false); });
}

void MagluntPlayerController::on_started() {
    take_look();
    normalSpeed = MagluntUIManager::chosen_speed();
    speed_ = normalSpeed;
    hover_ = std::make_unique<Sway>(object());
}

/// That of the chosen character. Its parts mark where the trail and the lasers go.
void MagluntPlayerController::take_look() {
    // This instance is built only to be read: its mesh and the places of its children are copied,
    // and then it is destroyed.
    Object& character = MagluntCharacterManager::Instance->current()();
    Model& model = need<Model>();
    model.mesh = character.need<Model>().mesh;
    // The hull takes the same mesh, so that contacts match the craft that is seen.
    need<MeshCollider3>().mesh = model.mesh;
    for (const auto& mark : character.children()) {
        const vec3 place = mark->transform().local_position();
        // Whatever child is not tagged as a trail counts as the place of a laser.
        if (mark->tag() != "Trail") {
            add_laser(place);
            continue;
        }
        Object& trail = trailPrefab();
        trail.set_parent(&object(), false);
        trail.transform().set_local_position(place);
    }
    destroy_now(character);
}

// The drawn line is as long as the ray in shoot(), so the beam ends where its reach ends. It stays
// hidden until show_modes() turns it on.
void MagluntPlayerController::add_laser(vec3 place) {
    Object& laser = laserPointPrefab();
    laser.set_parent(&object(), false);
    laser.transform().set_local_position(place);
    for (Line* line : laser.all_in_children<Line>())
        line->points = {vec3(0), {MagluntGameManager::Instance->laserLength, 0, 0}};
    laser.set_active(false);
    listLaserPoint.emplace_back(laser);
}

void MagluntPlayerController::on_frame() {
    const bool flies = MagluntGameManager::is_playing();
    hover(flies);
    if (!flies) return;
    transform().move({speed_ * Time::step(), 0, 0});
    steer();
    end_modes_in_time();
    // Laser mode leaves before the ground check, so the craft crosses holes without falling as
    // long as it lasts.
    if (inLaserMode()) return fly_with_lasers();
    speed_ = normalSpeed;
    // disableTouch is set when a fall begins, which keeps a second one from being started.
    if (!disableTouch) CheckPlayerFallDown();
}

/// Floats up and down. Before the start it is shown further ahead, clear of the buttons.
void MagluntPlayerController::hover(bool flies) {
    constexpr vec3 in_view{4.6f, 0.5f, 0};
    constexpr float seconds = 0.6f;
    shown_ahead_ = move_towards(shown_ahead_, flies ? 0.0f : 1.0f, Time::step() / seconds);
    hover_->offset = in_view * ease::in_out_sine(shown_ahead_);
    // Bobs by 0.08 in a cycle of two seconds. Taking the time modulo 2 before narrowing it to
    // float keeps the motion smooth in long sessions.
    hover_->offset.y += 0.08f * std::sin(static_cast<float>(std::fmod(Time::now(), 2.0)) * 3.1415927f);
}

void MagluntPlayerController::steer() {
    const Way held = disableTouch ? Way::none : held_half();
    // With the default turnSpeed of 10 this is 50 degrees a second, so the full bank of 30 takes
    // 0.6 seconds.
    const float bank_step = turnSpeed * 5 * Time::step();
    if (held == Way::none) return bank(move_towards(timeCount, 0, bank_step));
    const float side = held == Way::left ? 1.0f : -1.0f;
    // Multiplying by side lets one test serve both edges. While that half stays held here the bank
    // is kept; letting go levels the craft.
    if (transform().position().z * side >= outer_lane) return;
    transform().move({0, 0, side * turnSpeed * Time::step()});
    bank(move_towards(timeCount, side * turnAngle, bank_step));
}

void MagluntPlayerController::bank(float degrees) {
    timeCount = degrees;
    transform().set_local_degrees({degrees, 0, 0});
}

void MagluntPlayerController::end_modes_in_time() {
    // Remembered before the countdown, so that the sound plays just in the frame in which laser
    // mode runs out. The timers may sink below zero, as the modes only ask whether they are above
    // it.
    const bool shot = inLaserMode();
    laser_left_ -= Time::step();
    magnet_left_ -= Time::step();
    show_modes();
    if (shot && !inLaserMode()) hub::play("PowerDown");
}

void MagluntPlayerController::show_modes() const {
    for (const Ref<Object>& laser : listLaserPoint) laser->set_active(inLaserMode());
    halo->set_active(inMagnetMode());
    wind->rate = inLaserMode() ? 90.0f : 0.0f;
}

void MagluntPlayerController::fly_with_lasers() {
    speed_ = maxSpeed;
    for (const Ref<Object>& laser : listLaserPoint) shoot(*laser);
}

void MagluntPlayerController::shoot(const Object& laser) {
    // Goes straight along the path however the craft banks. The layer mask lets it pass through
    // tiles and items.
    const Hit hit =
        Physics3::ray(laser.transform().position(), {1, 0, 0}, MagluntGameManager::Instance->laserLength,
                      {.layers = layers::mask(obstacles_layer)});
    if (hit) ResetObjectHittedByLaser(hit.object());
}

void MagluntPlayerController::ResetObjectHittedByLaser(Object& hit) {
    const vec3 place = hit.transform().position();
    MagluntGameManager::Instance->ObstacleExplore(place);
    MagluntScoreManager::Instance->AddScore(1);
    // Beside the path, where it hides nothing that comes.
    const float side = place.z < transform().position().z ? -1.0f : 1.0f;
    raise_word({place.x, 2.5f, side * (path_edge + 3)}, "+1", {.size = 2.4f, .way = {0, 3}});
    hit.set_active(false);
}

void MagluntPlayerController::CheckPlayerFallDown() {
    constexpr float depth = 5;
    // Measured from the nose, so the fall begins as soon as the front passes an edge. Triggers are
    // left out, or the small one of a black hole could pass for ground.
    const float to_nose = need<Model>().mesh->bounds().high.x;
    if (Physics3::ray(transform().position() + vec3(to_nose, 0, 0), {0, -1, 0}, depth, {.triggers = false}))
        return;
    disableTouch = true;
    run(fall());
}

// Half the step goes forward and half down: at speed 15 the craft sinks 7.5 units a second, and
// its nose dips by 30 degrees.
Sequence MagluntPlayerController::fall() {
    co_await next_frame();
    Die(-1);
    hub::play("FallDown");
    constexpr float swirl = -2.4f;
    for (bool sunk = false;;) {
        const float step = speed_ * Time::step();
        transform().move(vec3(1, -1, 0) * step * 0.5f);
        transform().turn({0, 0, -2 * step});
        // exchange() hands back the old state while storing the new one, so the splash comes only
        // on the frame that crosses the level.
        if (!std::exchange(sunk, transform().position().y < swirl) && sunk) splash(transform().position());
        co_await next_frame();
    }
}

void MagluntPlayerController::on_trigger_enter(const Contact& contact) {
    MagluntGameManager& game = *MagluntGameManager::Instance;
    if (!MagluntGameManager::is_playing()) return;
    if (contact.other.tag() == "Obstacle") {
        Die(0.2f);
        cameraController->ShakeCamera();
        game.PlayerExplodes(transform().position(), 0);
        return;
    }
    const auto* item = contact.other.get<MagluntItemController>();
    if (!item) return;
    if (item->itemType == MagluntItemType::MAGNET) {
        // Set rather than added: another pickup restarts the time and does not lengthen it. The
        // same holds for the laser.
        magnet_left_ = game.magnetModeTime;
        hub::play("Magnet", 0.6f);
    }
    if (item->itemType == MagluntItemType::LASER) {
        laser_left_ = game.laserModeTime;
        hub::play("PowerUp");
    }
}

}  // namespace vt::hover_craft
