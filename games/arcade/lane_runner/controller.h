#pragma once

#include <vector>

#include "engine/draw/particles.h"
#include "games/arcade/lane_runner/animation.h"
#include "games/arcade/lane_runner/character_controller.h"
#include "games/arcade/lane_runner/swipe.h"
#include "hub/singleton.h"

namespace vt::lane_runner {

/// The runner: turns keys and swipes into changes of lane, jumps and rolls, runs on with the speed of the
/// run, and meets the items.
class Controller : public MonoSingleton<Controller> {
  public:
    enum class Position { Middle, Left, Right };

    /// What is there as long as a power-up lasts, such as the zone from which coins are pulled.
    struct Worn {
        Ref<Object> object;
        float Controller::*time;
    };
    std::vector<Worn> worn;
    Ref<Particles> dust;  // at the feet
    float gravity = 20;
    float jumpValue = 8;
    bool keyInput = true;
    bool touchInput = true;

    // Seconds that are left of each power-up.
    float timeSprint = 0;
    float timeMagnet = 0;
    float timeMultiply = 0;
    float timeJump = 0;

    void on_started() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

    void Sprint(float speed, float time);
    void Magnet(float time) { timeMagnet = time; }
    void JumpDouble(float time) { timeJump = time; }
    void Multiply(float time) { timeMultiply = time; }
    bool isMultiply() const { return timeMultiply > 0; }
    bool isDoubleJump() const { return timeJump > 0; }
    bool isRoll() const;
    bool grounded() const { return characterController->grounded(); }

  private:
    Sequence UpdateAction();
    Sequence MoveBack();

    void KeyInput();
    void DirectionAngleInput();
    void CheckLane();
    void change_lane();
    /// Sideways, at the target or on the way to it.
    void steer(Position lane);
    void MoveForward();
    void Jump();
    void JumpSeccond();
    void CheckSideCollision();
    /// To the lane from which it came.
    void bounce_back();
    void bounce_to(Position lane);

    Ref<CharacterController> characterController;
    Ref<Parkour_AnimationManager> animation;
    DirectionInput directInput = DirectionInput::Null;
    bool activeInput = false;  // a command may be taken
    vec2 currentPos{0};        // where the pointer went down
    Position positionStand = Position::Middle;
    bool jumpSecond = false;          // is still to be had in this jump
    float rising = 0;                 // upwards, units a second
    float direction = 0;              // sideways
    bool checkSideCollision = false;  // thrown back: no command counts
    float countDeleyInput = 0;        // for so many seconds
};

}  // namespace vt::lane_runner
