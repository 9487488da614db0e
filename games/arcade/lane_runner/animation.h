#pragma once

#include <string_view>

#include "engine/motion/animator.h"

namespace vt::lane_runner {

/// Gives a figure the runner's clips.
Animator& add_clips(Object& figure);

/// Plays the runner's clips. Its state is one of its own operations, which runs in each frame and may pass on
/// to another.
class Parkour_AnimationManager : public Component {
  public:
    using AnimationHandle = void (Parkour_AnimationManager::*)();

    Ref<Animator> animation;
    Ref<Object> stars;  // over the head, in the end

    void on_started() override;
    void on_frame() override;

    AnimationHandle animationState() const { return state_; }
    void set_state(AnimationHandle state) { state_ = state; }
    /// The same, from the clip's start even if it plays.
    void restart(AnimationHandle state);

    void Run();
    void Jump();
    void JumpSecond();
    void JumpLoop();
    void TurnLeft();
    void TurnRight();
    void Roll();
    void Dead();

  private:
    void play(std::string_view clip);
    void play(std::string_view clip, AnimationHandle next);

    AnimationHandle state_ = &Parkour_AnimationManager::Run;
    bool restarts_ = false;
    float default_Speed_Run = 1;  // the run speed at the start
};

}  // namespace vt::lane_runner
