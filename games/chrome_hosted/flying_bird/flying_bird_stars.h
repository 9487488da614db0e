#pragma once

#include "games/common/goal_bar.h"
#include "hub/singleton.h"

namespace vt::flying_bird {

/// A star on the way. The bird takes it, or a friend who comes near.
class Bird_Star : public Component {
  public:
    void on_frame() override;
};

/// Counts the stars: for every few of them a friend joins the bird.
class Bird_Stars : public MonoSingleton<Bird_Stars> {
  public:
    static constexpr int a_friend = 6;

    Ref<GoalBar> goal;

    void show_goal();
    void take(Object& star);

  private:
    int count_ = 0;
};

}  // namespace vt::flying_bird
