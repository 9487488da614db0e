/*
 * Drives the player's car and turns input and collisions into what happens to it. The physics step
 * gives it its speed along the road, while a change of lane writes the sideways position frame by
 * frame. Swipes and buttons both end in turn, which runs Turn and Rotate side by side; turning_
 * counts them, and new input waits until it is back at zero. Hitting a car takes health and can
 * lead to crash, which tells PlayerDied and frees the body; once the run is no longer playing, the
 * physics step stops setting the speed and merely limits the spin.
 */
#include "games/arcade_template/racing/player.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/body3.h"
#include "engine/physics/collider3.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade_template/racing/camera.h"
#include "games/arcade_template/racing/effects.h"
#include "games/arcade_template/racing/game_manager.h"
#include "games/arcade_template/racing/rules.h"
#include "games/arcade_template/racing/traffic.h"
#include "hub/game.h"

namespace vt::racing {
namespace {

BKL_GameManager& game() {
    return *BKL_GameManager::Instance;
}
void play(arcade_template::NamedSound& sound, float volume = 1) {
    BKL_SoundManager::Instance->PlaySound(sound, volume);
}

}  // namespace

void BKL_PlayerController::wear(Object& look) {
    if (look_) destroy(*look_);
    look.set_parent(&object(), false);
    // Before the start it stands as far ahead as it will be from the camera in the run.
    const float ahead = BKL_GameManager::is_playing() ? 0 : 5;
    // Takes back the height of the car's own object, so the wheels stand on 0: at a height of 0.9
    // the look lies at -0.9.
    look.transform().set_local_position({0, -transform().position().y, ahead});
    look_ = look;
}

void BKL_PlayerController::on_created() {
    engine_ = hub::add_endless_sound(object(), "EngineLoop", 0.3f);
    BKL_GameManager::GameStateChanged.tell(
        *this, [this](arcade_template::RunState state, arcade_template::RunState) {
            if (state != arcade_template::RunState::Playing) return engine_->stop();
            engine_->play();
            // Closes the gap of 5 that wear left before the start. A look has to be worn by now,
            // as look_ is used unchecked.
            move_to(*look_, {0, look_->transform().local_position().y, 0}, 0.35f);
        });
}

void BKL_PlayerController::on_started() {
    currentSpeed_ = game().initialSpeed;
    run(IncreaseCurrentSpeed());
}

void BKL_PlayerController::on_fixed_step() {
    Body3& body = need<Body3>();
    if (BKL_GameManager::is_playing()) {
        // Set anew at every step, so whatever a contact does to the velocity does not last while
        // the run goes on. The sideways part is 0 because Turn moves the car itself.
        body.set_velocity({0, 0, currentSpeed_});
        return;
    }
    const vec3 spin = body.turn_speed();
    // The body's spin is in degrees and the limit in radians: 25 becomes about 1432 degrees a
    // second.
    const float most = glm::degrees(maxAngularVelocity);
    if (glm::length(spin) > most) body.set_turn_speed(glm::normalize(spin) * most);
}

void BKL_PlayerController::on_frame() {
    if (!BKL_GameManager::is_playing()) return;
    if (finishTurn()) follow_pointer();
    // The speed holds for a second after the last release or press of the speed button, and then
    // begins to fall.
    if (Time::now() - timeAtMouseUp_ >= 1) slow_down();
    engine_->set_pitch(0.6f + currentSpeed_ / 130);
}

/// A press while the car changes lanes is not recorded: its release is measured from the last one that was.
void BKL_PlayerController::follow_pointer() {
    const Pointer& finger = Input::pointer();
    if (finger.pressed) {
        mouseDownPosition_ = finger.press_position;
        finger_ = finger.id;
    }
    // With two fingers down, the one that pressed last counts.
    if (!finger.released || finger.id != finger_) return;
    timeAtMouseUp_ = Time::now();
    if (mouseDownPosition_.x == 0) return;  // none yet
    // Shares of the screen, so a swipe means the same on every size. Up and down both speed the
    // car up, and a slanting swipe may do that and change the lane as well.
    const vec2 moved = (finger.position - mouseDownPosition_) / Surface::screen_size();
    if (std::abs(moved.y) >= game().verticalThresholdSwipe) {
        speed_up(game().increaseSpeedFactor / 30);
        particle->set_lit(true);
    }
    if (std::abs(moved.x) > game().horizontalThresholdSwipe) turn(moved.x > 0 ? 1 : -1);
}

void BKL_PlayerController::speed_up(float by) {
    currentSpeed_ += by;
    hub::play("RaceFaster", 0.8f, 0.8f + currentSpeed_ / 250);
}

void BKL_PlayerController::slow_down() {
    // Loses 150 / 20 = 7.5 units a second: from 70 it takes a little over three seconds to come
    // back to 45, and the streaks go out after that.
    if (currentSpeed_ > cruising_speed)
        currentSpeed_ -= game().increaseSpeedFactor / 20 * Time::step();
    else
        particle->set_lit(false);
}

bool BKL_PlayerController::takes_input() const {
    return BKL_GameManager::is_playing() && finishTurn();
}
void BKL_PlayerController::TurnLeftButton() {
    if (takes_input()) turn(-1);
}
void BKL_PlayerController::TurnRightButton() {
    if (takes_input()) turn(1);
}
void BKL_PlayerController::TurnSpeedButton() {
    constexpr float by = 25, up_to = 200;
    if (!takes_input()) return;
    timeAtMouseUp_ = Time::now();
    // The limit is checked before the push, so a press at 190 still leads to 215. At the limit a
    // press adds nothing, but it still puts off the slowing down.
    if (currentSpeed_ < up_to) speed_up(by);
}

void BKL_PlayerController::turn(int way) {
    const auto side = static_cast<float>(way);
    // Both run under one name, so that crash can stop them together.
    run(Turn(side), "Turn");
    run(Rotate(side * game().rotateAngle), "Turn");
    way < 0 ? cameraController->TurnLeft() : cameraController->TurnRight();
}

Sequence BKL_PlayerController::Turn(float way) {
    ++turning_;
    co_await next_fixed_step();
    // Rounding keeps small errors from adding up over many turns: 3.9998 counts as 4, and a turn
    // to the right ends at exactly 8. From 8 it would end at 12, beyond the outer lane, so the car
    // stays where it is.
    const float start = whole(transform().position().x), end = start + lane_width * way;
    const float seconds = game().turnTime;
    if (std::abs(end) <= outer_lane) {
        hub::play("RaceTurn", 0.6f, Random::real(0.92f, 1.08f));
        for (float t = 0; t < seconds;) {
            t += Time::step();
            // Read afresh each frame and changed in x alone, so the way made along the road
            // meanwhile is kept.
            vec3 place = transform().position();
            place.x = glm::mix(start, end, std::min(t / seconds, 1.0f));
            transform().set_position(place);
            co_await next_frame();
        }
    }
    --turning_;
}

Sequence BKL_PlayerController::Rotate(float angle) {
    ++turning_;
    // Judged before the first wait, while the car is still in its old lane. From an outer lane the
    // time is 0 and the car does not lean.
    const bool leans = std::abs(whole(transform().position().x)) < outer_lane;
    const float seconds = leans ? game().turnTime : 0;
    transform().set_degrees(vec3(0));
    co_await next_fixed_step();
    for (float t = 0; t < seconds;) {
        t += Time::step();
        // Rises to 1 halfway and falls back to 0, so the car ends up straight without a reset.
        // With an angle of 15 it is turned by 15 and tilted by -9 in the middle.
        const float turned = turned_share(t / seconds);
        transform().set_rotation(blend(from_degrees(vec3(0)), from_degrees({0, angle, 0}), turned));
        look_->transform().set_local_degrees({0, 0, -0.6f * angle * turned});
        co_await next_frame();
    }
    --turning_;
}

Sequence BKL_PlayerController::IncreaseCurrentSpeed() {
    while (currentSpeed_ < cruising_speed && BKL_GameManager::is_playing()) {
        currentSpeed_ += game().increaseSpeedFactor / 30;
        co_await seconds(0.5f);
    }
    // Ends on the exact value, even where a step of 5 went past it.
    currentSpeed_ = cruising_speed;
}

void BKL_PlayerController::on_contact_enter(const Contact& contact) {
    const vec3 velocity = need<Body3>().velocity();
    if (contact.other.tag() != "Car") return show_bump(contact.point, velocity);
    play(BKL_SoundManager::Instance->hitCar);
    show_hit(contact.point, velocity);
    if (!BKL_GameManager::is_playing()) return;

    constexpr float impulse = 1.9f;  // for each unit of speed at which the two meet
    // With a health of 5, meeting at more than about 2.6 units a second is already enough.
    initialHealth -= impulse * glm::length(contact.relative_velocity);
    contact.other.need<BKL_CarController>().stop_driving();
    back_out_of(contact.other);
    const vec3 place = transform().position(), car = contact.other.transform().position();
    if (initialHealth <= 0 || currentSpeed_ >= cruising_speed) crash(glm::normalize(car - place));
    // Comes after crash, which lets the body move up and down again. The push goes sideways away
    // from the car and forwards, by 2 * (200 - 45) = 310 at a speed of 45.
    need<Body3>().add_impulse({car.x < place.x ? 40 : -40, -600, 2 * (200 - currentSpeed_)});
}

void BKL_PlayerController::back_out_of(const Object& car) {
    const vec3 size = car.need<BoxCollider3>().size;
    const float length = (size.z + need<CapsuleCollider3>().height) / 2;
    vec3 place = transform().position();
    const vec3 from_car = place - car.transform().position();
    if (std::abs(from_car.x) > size.x / 2 || from_car.z < -length) return;
    // Puts the player exactly one length behind the car's centre. For a van that is (5.1 + 4.8) /
    // 2 = 4.95: from 1 ahead of its centre the player goes back by 5.95.
    place.z -= length + from_car.z;
    transform().set_position(place);
}

void BKL_PlayerController::crash(vec3 towards_car) {
    // Comes first, or the change of lane would go on writing the position of the wreck.
    stop("Turn");
    play(BKL_SoundManager::Instance->gameOver);
    Die();
    cameraController->Shake();
    particle->set_lit(false);
    Body3& body = need<Body3>();
    body.moves_along = body.turns_about = glm::bvec3(true);
    body.drag = 2;  // the wreck comes to rest while one still looks
    run(AddForce(towards_car));
    show_wreck(object(), body.velocity());
}

void BKL_PlayerController::Die() {
    PlayerDied();
}

Sequence BKL_PlayerController::AddForce(vec3 dirCollision) {
    constexpr float torque = -500;
    for (int i = 0; i < 2; ++i) {
        co_await next_fixed_step();
        need<Body3>().add_torque(dirCollision * torque);
    }
    co_await end_of_frame();
    vec3 spin = need<Body3>().turn_speed();
    // Gives every axis the full spin in the direction it already has; an axis at rest counts as
    // positive. The physics step then shortens the whole to the limit, which leaves about 827
    // degrees an axis.
    for (int axis = 0; axis < 3; ++axis)
        spin[axis] = std::copysign(glm::degrees(maxAngularVelocity), spin[axis] == 0 ? 1 : spin[axis]);
    need<Body3>().set_turn_speed(spin);
}

void BKL_PlayerController::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == "Gold" && BKL_GameManager::is_playing()) take(contact.other);
}

void BKL_PlayerController::take(Object& coin) {
    BKL_CoinManager::Instance->AddCoins(1);
    play(BKL_SoundManager::Instance->hitGold);
    show_coin(object());
    // Switched off and not destroyed, because the manager keeps its coins in a pool.
    coin.set_active(false);
}

}  // namespace vt::racing
