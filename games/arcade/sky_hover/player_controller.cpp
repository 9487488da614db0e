/*
 * Flies and steers the ship, and takes it from Prepare to Living to Die. The game manager's state
 * changes call PlayerPrepare and PlayerLiving; a hit on something tagged "Finish" leads through
 * SetGamestate to PlayerDie and the end of the game. While the ship lives, on_frame moves it
 * forward and steers it, and sequences beside it handle the flashing, the rising speed and the
 * levelling. on_frame and FixRotation share stopFixRotation: a finger on the screen ends the
 * levelling.
 */
#include "games/arcade/sky_hover/player_controller.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/model/model.h"
#include "engine/physics/collider3.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/arcade/sky_hover/game_manager.h"
#include "games/arcade/sky_hover/ships.h"

namespace vt::sky_hover {
namespace {

/// From -180 to 180.
float signed_angle(float degrees) {
    // Expects degrees from 0 to 360: 350 becomes -10, and 20 stays 20.
    return degrees > 180 ? degrees - 360 : degrees;
}

}  // namespace

void ZephranePlayerController::on_created() {
    hover_ = std::make_unique<Sway>(object());
    ZephraneGameManager::GameStateChanged.tell(*this, [this](ZephraneGameState state) {
        if (state == ZephraneGameState::Prepare) PlayerPrepare();
        if (state == ZephraneGameState::Playing) PlayerLiving();
    });
}

void ZephranePlayerController::PlayerPrepare() {
    playerState = ZephranePlayerState::Prepare;
    // The look and the hull get the same mesh, so what can be hit is what is seen, and the trails
    // move to where this ship has them.
    const Ship ship = ship_of(ships.chosen());
    need<Model>().mesh = ship.mesh;
    need<MeshCollider3>().mesh = ship.mesh;
    lefTrail->transform().set_local_position(ship.leftTrail);
    rightTrail->transform().set_local_position(ship.rightTrail);
    MovingSpeed = minForwardSpeed;
    playerExplode->set_active(false);
    show(false);
}

void ZephranePlayerController::PlayerLiving() {
    playerState = ZephranePlayerState::Living;
    show(true);
    run(FlashingPlayer());
    run(IncreaseFowardSpeed());
    run(FixRotation());  // a finger has just let go of the start button
}

void ZephranePlayerController::PlayerDie() {
    playerState = ZephranePlayerState::Die;
    ZephraneSoundManager& sounds = *ZephraneSoundManager::Instance;
    sounds.PlaySound(sounds.gameOver);
    run(PlayExplodeParticle());
    // playerExplode isn't among the things that show switches, so the blast stays visible when the
    // ship is gone.
    show(false);
}

void ZephranePlayerController::show(bool shown) {
    need<Model>().set_enabled(shown);
    lefTrail->set_active(shown);
    rightTrail->set_active(shown);
    wind->set_active(shown);
}

/// Nothing can be hit meanwhile.
Sequence ZephranePlayerController::FlashingPlayer() {
    need<Collider3>().set_enabled(false);
    bool shown = true;
    for (float t = 0; t < flashingTime;) {
        t += Time::step();
        shown = !shown;
        need<Model>().set_enabled(shown);
        co_await seconds(0.03);
    }
    // The loop may end on a hidden turn, so the model is switched on whatever `shown` says.
    need<Model>().set_enabled(true);
    need<Collider3>().set_enabled(true);
}

Sequence ZephranePlayerController::IncreaseFowardSpeed() {
    while (playerState == ZephranePlayerState::Living) {
        // Once the top speed is reached the sequence is done; a step that went past it is cut back
        // here.
        if (MovingSpeed >= maxForwardSpeed) {
            MovingSpeed = maxForwardSpeed;
            co_return;
        }
        const int score = ZephraneScoreManager::Instance->Score();
        // The score can stay on a multiple of 300 for several frames. oldScore makes it count
        // once, or 5 would be added in each of those frames.
        if (score % distanceToIncreaseForwardSpeed == 0 && score != oldScore) {
            MovingSpeed += forwardSpeedIncreaseAmount;
            oldScore = score;
        }
        co_await next_frame();
    }
}

void ZephranePlayerController::on_frame() {
    constexpr float rise = 0.25f, period = 1.6f;
    // The remainder is taken before the cast to float, so the wave stays smooth when the clock has
    // run for long.
    const auto share = static_cast<float>(std::fmod(Time::now(), period)) / period;
    hover_->offset.y = rise * std::sin(share * 2 * std::numbers::pi_v<float>);
    // The hovering above goes on in every state; steering and flying need a living ship.
    if (playerState != ZephranePlayerState::Living) return;

    const Pointer& finger = Input::pointer();
    if (finger.down) {
        stopFixRotation = true;
        // The left half of the screen gives -1 and the right half 1.
        steer_to(finger.position.x / Camera::main()->screen_size().x < 0.5f ? -1.0f : 1.0f);
    }
    if (finger.released) run(FixRotation());
    transform().move({0, 0, MovingSpeed * Time::step()});
}

/// -1 is left, 1 right.
void ZephranePlayerController::steer_to(float side) {
    const float limit = side < 0 ? limitLeft : limitRight;
    vec3 place = transform().position();
    // The product is positive while there is room on that side: at -94 with a limit of -95 and
    // side -1 it is 1. A step may go slightly past the limit, and the next frame then puts the
    // ship back on it.
    place.x = (limit - place.x) * side > 0 ? place.x + side * movingLeftAndRightSpeed * Time::step() : limit;
    transform().set_position(place);

    vec3 turn = transform().degrees();
    // How far the ship already leans to that side. Steering right lowers z, so a z of 350 is -10
    // as a signed angle and a tilt of 10. A ship that still leans the other way has a negative
    // tilt and simply goes on turning.
    const float tilt = -side * signed_angle(turn.z);
    turn = tilt < limitZAngle ? turn - vec3(0, 0, side * turingSpeed * Time::step())
                              : vec3(0, 0, -side * limitZAngle);
    transform().set_degrees(turn);
}

Sequence ZephranePlayerController::FixRotation() {
    constexpr float time = 0.5f;
    stopFixRotation = false;
    const vec3 from = transform().degrees();
    // Takes the short way to level: 345 goes up to 360, while 15 goes down to 0. A target of 0 for
    // 345 would spin the ship almost all the way round.
    const float target = signed_angle(from.z) < 0 ? 360.0f : 0.0f;
    for (float t = 0; t < time && !stopFixRotation;) {
        t += Time::step();
        transform().set_degrees({from.x, from.y, glm::mix(from.z, target, std::min(t / time, 1.0f))});
        co_await next_frame();
    }
}

void ZephranePlayerController::on_trigger_enter(const Contact& contact) {
    // Once PlayerDie has set the state, further contacts don't end the game again.
    if (contact.other.tag() == "Finish" && playerState == ZephranePlayerState::Living) run(SetGamestate());
}

Sequence ZephranePlayerController::SetGamestate() {
    co_await next_frame();
    PlayerDie();
    ZephraneGameManager::Instance->GameOver();
}

Sequence ZephranePlayerController::PlayExplodeParticle() {
    playerExplode->set_active(true);
    // The blast isn't a child of the ship, so it has to be brought to where the ship was hit.
    playerExplode->transform().set_position(transform().position());
    Particles& particles = playerExplode->need<Particles>();
    particles.burst(90);
    // All particles start at once, so after the longest life none is left and the object can be
    // switched off.
    co_await seconds(particles.look.life.high);
    playerExplode->set_active(false);
}

}  // namespace vt::sky_hover
