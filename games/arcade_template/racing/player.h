#pragma once

#include "engine/physics/contact.h"
#include "engine/scene/object.h"
#include "engine/sound/sound_source.h"
#include "games/common/event.h"

namespace vt::racing {

class BKL_CameraController;
class Streaks;

/// The player's car drives by itself. Swipes and buttons change its lane and speed it up; whatever it hits
/// ends the run, and it tumbles on.
class BKL_PlayerController : public Component {
  public:
    static constexpr int run_order = 30;  // starts after the manager: a restart is on its way by then

    static inline Event<> PlayerDied;

    Ref<BKL_CameraController> cameraController;
    Ref<Streaks> particle;          // lights up with speed
    float maxAngularVelocity = 25;  // radians a second
    float initialHealth = 5;

    float currentSpeed() const { return currentSpeed_; }
    /// What it looks like.
    void wear(Object& look);

    // Nothing happens while it still changes lanes.
    void TurnLeftButton();
    void TurnRightButton();
    void TurnSpeedButton();

    void on_created() override;
    void on_started() override;
    void on_fixed_step() override;
    void on_frame() override;
    void on_contact_enter(const Contact& contact) override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    /// No change of lanes is on its way, nor its tilt.
    bool finishTurn() const { return turning_ == 0; }
    bool takes_input() const;
    void follow_pointer();
    void speed_up(float by);
    void slow_down();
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
    vec2 mouseDownPosition_{0};  // of the last press that was recorded
    int finger_ = 0;             // which made it; another one's release is no swipe
    double timeAtMouseUp_ = 0;
    int turning_ = 0;  // so many of Turn and Rotate run
    Ref<Object> look_;
    Ref<SoundSource> engine_;
};

}  // namespace vt::racing
