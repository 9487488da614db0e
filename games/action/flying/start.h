#pragma once

#include "games/action/flying/follow_camera.h"
#include "games/action/flying/pilot.h"
#include "games/common/event.h"

namespace vt::flying {

class UIEventsPublisher : public Component {
  public:
    static inline Event<> OnPlayEvent;

    void PublishPlay() { OnPlayEvent(); }
};

/// Hands the plane over after Play, or at once: the camera swings behind it, then it obeys.
class StartLevelController : public Component {
  public:
    static constexpr int run_order = 1;  // those who hear of Play have started

    bool playOnStart = false;
    bool enablePickupGrowingOnStart = true;
    vec3 cameraPivotFinalPosition{0, 10, -15};
    Ref<AirplaneUserControl> userControl;

    bool levelStarted() const { return level_started_; }
    void StartLevel() { run(start()); }

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    Sequence start();

    Ref<FollowCamera> follow_cam_;
    float turn_speed_ = 0;
    vec3 init_pivot_pos_{0};
    double tween_in_start_time_ = 0;
    bool is_tweening_in_ = false;
    bool level_started_ = false;
};

}  // namespace vt::flying
