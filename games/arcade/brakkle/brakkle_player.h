#pragma once

#include <optional>

#include "engine/physics/contact.h"
#include "engine/scene/object.h"
#include "engine/sound/sound_source.h"
#include "games/common/event.h"

namespace vt::brakkle {

class BKL_CameraController;
class ClaimedRoad;
class Streaks;

/// The player's car drives by itself. Swipes and buttons change its lane and speed it up; whatever it hits
/// ends the run, and it tumbles on.
class BKL_PlayerController : public Component {
  public:
    static constexpr int run_order = 30;  // starts after the manager: a restart is on its way by then

    static inline Event<> PlayerDied;

    Ref<BKL_CameraController> cameraController;
    Ref<Streaks> particle;          // lights up with speed
    Ref<ClaimedRoad> claimed;       // the road that it is about to take
    float maxAngularVelocity = 25;  // radians a second
    float initialHealth = 5;

    float currentSpeed() const { return currentSpeed_; }
    /// What it looks like.
    void wear(Object& look);

    /// Nothing happens, and they say so, while it still changes lanes.
    bool TurnLeftButton() { return turn_by_button(-1); }
    bool TurnRightButton() { return turn_by_button(1); }
    bool TurnSpeedButton();

    void on_created() override;
    void on_started() override;
    void on_fixed_step() override;
    void on_frame() override;
    void on_contact_enter(const Contact& contact) override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    /// No change of lanes is on its way, nor its tilt.
    bool finishTurn() const { return turning_ == 0; }
    void remember_swipe();
    void take_swipe(vec2 from, vec2 to);
    void speed_up(float by);
    void slow_down();
    bool turn_by_button(int way);
    void turn(int way);
    /// At high speed it is deep in the car, or beyond it, before the two meet.
    void back_out_of(const Object& car);
    void crash(vec3 towards_car);
    void Die();
    void take(Object& coin);

    Sequence Turn(float way);
    Sequence Rotate(float angle);
    Sequence IncreaseCurrentSpeed();
    Sequence AddForce(vec3 dirCollision);

    float currentSpeed_ = 0;
    double timeAtMouseUp_ = 0;  // when the player last did something
    /// The last one that wasn't taken yet: it may end a moment before the car is in its lane.
    struct Swipe {
        vec2 from, to;
        double since;
    };
    std::optional<Swipe> swipe_;
    int turning_ = 0;  // so many of Turn and Rotate run
    float lane_ = 0;   // where it is, or goes
    Ref<Object> look_;
    Ref<SoundSource> engine_;
};

}  // namespace vt::brakkle
