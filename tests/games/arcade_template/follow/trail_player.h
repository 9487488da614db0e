#pragma once

#include "tests/app/script.h"

namespace vt::follow {

/// Plays by what is seen: watches where the mother takes off, and swipes her young the same way.
class TrailPlayer {
  public:
    TrailPlayer(Script& game, double height) : game_(game), height_(height) {}

    /// Watches until it is the player's turn; false when none comes any more.
    bool watch();
    /// A step off the way that was last seen, from where it begins: the first one that nothing blocks.
    void err();
    /// Turns that are played until one ends the run.
    int play(int most_turns);

    int young();

  private:
    struct View {
        double cell = 1;  // pixels
        Seen mother, first;
        int young = 0;
        bool turn = false;
        std::vector<Seen> takeoffs;
    };
    View look();
    char way_between(const Seen& from, const Seen& to) const;
    void lead();
    void swipe(char way);

    Script& game_;
    double height_;
    std::string way_;  // steps: 'u', 'd', 'l' and 'r'
    int thumb_ = 0;
};

}  // namespace vt::follow
