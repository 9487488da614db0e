#pragma once

#include <deque>

#include "tests/app/script.h"

namespace vt::orbit {

/// Plays by what is seen: holds and lets go to meet what comes, food above all.
class SkyPlayer {
  public:
    SkyPlayer(Script& game, int width, int height);

    /// Until the run ends, or for so many seconds; returns how many it lasted.
    double play(double most_seconds);

  private:
    struct View {
        double height = 0;  // of the creature over the planet's middle, in units
        double goal = 0;    // of what comes next; 0: nothing
        bool there = false;
    };
    View look();
    void hold(bool held);

    Script& game_;
    double unit_, x_, y_;
    bool held_ = false;
    std::deque<View> seen_;
};

}  // namespace vt::orbit
