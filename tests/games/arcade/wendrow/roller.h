#pragma once

#include <random>

#include "tests/app/script.h"

namespace vt::wendrow {

/// Steers by what is seen: looks for its own sign in the next row, and swipes to that lane.
class Roller {
  public:
    Roller(Script& game, double width, double mistakes = 0, unsigned seed = 5)
        : game_(game), width_(width), mistakes_(mistakes), chance_(seed) {}

    /// Plays until the run ends, for so many seconds at most; returns how many it lasted.
    double play(double most);
    int gates() const { return gates_; }

  private:
    struct View {
        Seen player;
        int sign = 0;
        double aside = 0;       // of the player from the middle of the track, in units
        std::vector<Seen> row;  // the next one, from left to right
        bool over = false;
    };
    View look();
    /// The place to roll to, in units from the middle of the track.
    double wanted(const View& view);
    void swipe(double units);

    Script& game_;
    double width_;
    double mistakes_;  // the share of rows that are misread
    std::mt19937 chance_;
    int sign_ = 0;
    int gates_ = 0;
};

}  // namespace vt::wendrow
