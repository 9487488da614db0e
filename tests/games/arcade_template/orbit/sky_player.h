#pragma once

#include <deque>
#include <random>

#include "tests/app/script.h"

namespace vt::orbit {

/// How somebody flies: sees so many seconds late, errs by so many units at each thing, overlooks a share of
/// them, and reckons with a share of the way that the creature still rises when it is let go.
struct Flyer {
    const char* name;
    double late;
    double errs;
    double overlooks;
    double foresees;
};
inline constexpr Flyer child{"child", 0.34, 0.85, 0.25, 0.2}, average{"average", 0.22, 0.5, 0.07, 0.55},
    good{"good", 0.15, 0.2, 0.02, 0.85};

/// Plays by what is seen: holds and lets go to meet what comes, food above all.
class SkyPlayer {
  public:
    SkyPlayer(Script& game, const Flyer& flyer, int width, int height, unsigned seed = 7);

    /// Until the run ends, or for so many seconds; returns how many it lasted.
    double play(double most_seconds);

  private:
    struct View {
        double height = 0;  // of the creature over the planet's middle, in units
        double goal = 0;    // of what comes next; 0: nothing
        bool there = false;
    };
    /// Something in the sky, and how wrongly this player sees it.
    struct Known {
        std::string name;
        double ahead, error;
        bool overlooked;
    };
    const Known& know(const Seen& seen, double ahead);
    View look();
    void hold(bool held);

    Script& game_;
    Flyer flyer_;
    double unit_, x_, y_;
    bool held_ = false;
    std::mt19937 chance_;
    std::vector<Known> known_;
    std::deque<View> seen_;
};

}  // namespace vt::orbit
