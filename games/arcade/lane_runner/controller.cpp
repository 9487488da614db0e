/*
 * Drives the runner from two sides: the sequence UpdateAction reads input, steers and moves while
 * lives are left, and on_frame counts down the power-ups. A command goes through directInput to
 * CheckLane and MoveForward within the same frame. What the body touched is read a frame later,
 * since the move is the last step. When the lives are used up, the sequence shows the death and
 * reloads the scene.
 */
#include "games/arcade/lane_runner/controller.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/input/input.h"
#include "engine/physics/contact.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/arcade/lane_runner/follow_camera.h"
#include "games/arcade/lane_runner/game_controller.h"
#include "games/arcade/lane_runner/items.h"
#include "games/arcade/lane_runner/sound_manager.h"

namespace vt::lane_runner {
namespace {

using Animation = Parkour_AnimationManager;

constexpr float outer_lane = 1.8f;
constexpr float side_speed = 6;

float centre_of(Controller::Position lane) {
    return lane == Controller::Position::Left    ? -outer_lane
           : lane == Controller::Position::Right ? outer_lane
                                                 : 0;
}

void play(const char* sound) {
    Parkour_SoundManager::Instance->PlayingSound(sound);
}

}  // namespace

void Controller::on_started() {
    characterController = need<CharacterController>();
    animation = need<Animation>();
    delay("WaitStart", 0.2f, [this] { run(UpdateAction()); });
}

Sequence Controller::UpdateAction() {
    while (GameAttribute::Instance->lives > 0) {
        // steer divides by the step, so frames in which no time passes are left out.
        if (Time::step() > 0) {
            // Keys go first: without a new press, KeyInput clears the command of the frame before,
            // a swipe's too, so that it acts just once.
            if (keyInput) KeyInput();
            if (touchInput) DirectionAngleInput();
            CheckLane();
            MoveForward();
        }
        co_await next_frame();
    }
    // Runs beside the wait below and is done in a little over a second, before the scene reloads.
    run(MoveBack());
    animation->set_state(&Animation::Dead);
    co_await seconds(2);
    Scenes::reload();
}

Sequence Controller::MoveBack() {
    const float goal = transform().position().z - 0.5f;
    // Each frame takes off the share 2 * step of what is left, so it starts fast and slows down.
    // The last 0.05 is dropped, as ever smaller steps would hardly get there.
    for (float left = 0.5f; left >= 0.05f; left = transform().position().z - goal) {
        transform().move({0, 0, -left * std::min(2 * Time::step(), 1.0f)});
        co_await next_frame();
    }
}

void Controller::KeyInput() {
    using enum DirectionInput;
    constexpr std::pair<const char*, DirectionInput> keys[] = {
        {"a", Left}, {"d", Right}, {"w", Up}, {"s", Down}};
    const bool pressed = Input::pointer().pressed || Input::mouse().right_pressed ||
                         std::any_of(std::begin(keys), std::end(keys),
                                     [](const auto& key) { return Input::pressed(key.first); });
    // A press arms the input and a command disarms it, so a key that stays down doesn't change
    // lanes again and again. Held keys are tried in the order of the list: with a and w both down,
    // a wins.
    if (pressed) activeInput = true;
    if (!activeInput || checkSideCollision) {
        directInput = Null;
        return;
    }
    for (const auto& [key, command] : keys) {
        if (!Input::held(key)) continue;
        activeInput = false;
        directInput = command;
        return;
    }
}

void Controller::DirectionAngleInput() {
    const Pointer& pointer = Input::pointer();
    // The place of the press is the origin from which the swipe is measured.
    if (pointer.pressed) {
        currentPos = pointer.press_position;
        activeInput = true;
    }
    if (pointer.down && !checkSideCollision && activeInput) {
        const DirectionInput command = swiped(currentPos, pointer.position);
        if (command != DirectionInput::Null) {
            activeInput = false;
            directInput = command;
        }
    }
    if (pointer.released) {
        activeInput = false;
        directInput = DirectionInput::Null;
    }
}

void Controller::CheckLane() {
    const Position lane = positionStand;  // a new target counts from the next frame on
    change_lane();
    steer(lane);
    if (directInput != DirectionInput::Down) return;
    animation->restart(&Animation::Roll);
    play("Roll");
    if (grounded()) dust->burst(8);
}

void Controller::change_lane() {
    const bool left = directInput == DirectionInput::Left && positionStand != Position::Left;
    const bool right = directInput == DirectionInput::Right && positionStand != Position::Right;
    if (!left && !right) return;
    if (grounded()) {
        animation->restart(left ? &Animation::TurnLeft : &Animation::TurnRight);
        dust->burst(4);
    }
    // One lane at a time: a command to the right leads from Left to Middle, and only the next one
    // to Right.
    if (positionStand != Position::Middle)
        positionStand = Position::Middle;
    else
        positionStand = left ? Position::Left : Position::Right;
    play("Step");
}

void Controller::steer(Position lane) {
    const float away = centre_of(lane) - transform().position().x;
    // An outer lane is reached at or past its centre, the middle within 0.05. From there 6 * away
    // draws the body in gently: 0.1 past the centre gives a speed of 0.6 back. Arriving also ends
    // the block on commands after a bounce.
    const bool there = lane == Position::Middle ? std::abs(away) <= 0.05f
                       : lane == Position::Left ? away >= 0
                                                : away <= 0;
    if (there) {
        checkSideCollision = false;
        direction = 6 * away;
        return;
    }
    direction = std::copysign(side_speed, away);
    // In long frames it would go past the middle, and back, for ever.
    if (lane == Position::Middle) direction = std::clamp(away / Time::step(), -side_speed, side_speed);
}

void Controller::MoveForward() {
    const bool up = directInput == DirectionInput::Up;
    if (grounded()) {
        // On the ground rising starts from 0 in each frame, and gravity takes off 20 / 60 = 0.33
        // at 60 frames a second, so less than -1 means a real fall.
        if (rising < -1) dust->burst(10);  // lands
        rising = 0;
        if (up) Jump();
    } else {
        if (up && jumpSecond)
            JumpSeccond();
        else if (directInput == DirectionInput::Down)
            rising -= 3 * jumpValue;
        // Off the ground without a jump, as over an edge, the loop plays; a jump or roll that has
        // begun is left alone.
        const auto state = animation->animationState();
        if (state != &Animation::Jump && state != &Animation::JumpSecond && state != &Animation::Roll)
            animation->set_state(&Animation::JumpLoop);
    }
    // Gravity acts on the ground too: a move with no way down wouldn't meet the solid below, and
    // grounded() would turn false on top of it.
    rising -= gravity * Time::step();
    // Has to come before the move, which clears touched_side() and sets it anew.
    CheckSideCollision();
    characterController->move(vec3(direction, rising, GameAttribute::Instance->speed) * Time::step());
}

void Controller::Jump() {
    play("Jump");
    animation->restart(&Animation::Jump);
    rising += jumpValue;
    // Settled at take-off: a power-up that ends in the air still allows the second jump, and one
    // picked up there waits for the next.
    jumpSecond = isDoubleJump();
}

void Controller::JumpSeccond() {
    animation->restart(&Animation::JumpSecond);
    // Added to the present speed: in a fall at -4 it gives 9.2 - 4 = 5.2.
    rising += 1.15f * jumpValue;
    jumpSecond = false;
}

void Controller::CheckSideCollision() {
    if (characterController->touched_side() && !checkSideCollision) bounce_back();
    if (!checkSideCollision) return;
    // Commands are blocked for a second at most; steer ends this sooner if the lane is reached.
    countDeleyInput += Time::step();
    if (countDeleyInput < 1) return;
    countDeleyInput = 0;
    checkSideCollision = false;
}

// Throws back only a body between lanes. With the target Left and x at -1, it is 1 from the
// middle, less than 1.75, and returns to Middle. With the target Middle and x at -0.6, it came
// from the left and goes back there. touched_side() also reports a solid met head-on, and that
// doesn't move a body out of its lane.
void Controller::bounce_back() {
    const float x = transform().position().x;
    if (positionStand == Position::Middle) {
        if (std::abs(x) > 0.05f) bounce_to(x < 0 ? Position::Left : Position::Right);
    } else if (std::copysign(1.0f, centre_of(positionStand)) * x < 1.75f) {
        log_info("Hit");
        bounce_to(Position::Middle);
    }
}

void Controller::bounce_to(Position lane) {
    CameraFollow::Instance->ActiveShake();
    checkSideCollision = true;
    positionStand = lane;
}

void Controller::on_frame() {
    // Taken before the count, so the speed is put back once, in the frame in which the sprint
    // ends.
    const bool sprinted = timeSprint > 0;
    for (float* time : {&timeSprint, &timeMagnet, &timeMultiply, &timeJump})
        *time = std::max(*time - Time::step(), 0.0f);
    if (sprinted && timeSprint <= 0) {
        const GameController& game = *GameController::Instance;
        GameAttribute& state = *GameAttribute::Instance;
        // Worked out afresh because Sprint has overwritten the speed: with 4 steps counted it is 8
        // + 5 * 0.5 = 10.5.
        state.speed = state.starterSpeed + static_cast<float>(game.countAddSpeed + 1) * game.speedAdd;
    }
    for (const Worn& each : worn) each.object->set_active(this->*each.time > 0);
}

void Controller::Sprint(float speed, float time) {
    GameAttribute::Instance->speed = speed;
    timeSprint = time;
}

bool Controller::isRoll() const {
    return animation->animationState() == &Animation::Roll;
}

void Controller::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == "Item") contact.other.need<EndlessRunItem>().ItemGet();
}

}  // namespace vt::lane_runner
