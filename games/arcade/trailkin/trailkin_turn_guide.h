#pragma once

#include "games/arcade/trailkin/trailkin_flock.h"
#include "games/arcade/trailkin/trailkin_leader.h"
#include "games/common/gesture.h"

namespace vt::trailkin {

/// Shows whose turn it is: a ring lies around the first of the young while they can be led. In the first turn
/// a hand makes the swipe, and so it does later for who doesn't begin. Whenever nothing happens for long,
/// their mother calls again.
class TurnGuide : public Component {
  public:
    static constexpr int run_order = 2;

    Ref<Object> canvas;  // for the hand

    void begin(TK_LeaderController& mother, TK_FlockController& young, bool first_turn);
    void end();

    void on_created() override;
    void on_frame() override;

  private:
    void call();
    void show_swipe();

    Ref<TK_LeaderController> mother_;
    Ref<TK_FlockController> young_;
    Ref<Object> ring_;
    HelpingHand hand_;
    Ref<Object> start_, goal_;  // of its way
    Cell last_{0};
    double called_ = 0;
    bool first_turn_ = false;
    bool begun_ = false;
};

}  // namespace vt::trailkin
