#pragma once

#include <functional>
#include <random>

#include "tests/app/script.h"

namespace vt::follow {

/// Plays by what is seen: watches where the mother takes off, and swipes her young the same way.
class TrailPlayer {
  public:
    /// Ways are 'u', 'd', 'l' and 'r'. What is remembered may have a '!' for a wrong step before the right
    /// one.
    using Memory = std::function<std::string(std::string)>;

    TrailPlayer(Script& game, double height, double pace = 0.3, double slant = 0)
        : game_(game), height_(height), pace_(pace), slant_(slant) {}

    /// Watches until it is the player's turn; false when none comes any more.
    bool watch();
    /// A step off the way that was last seen, from where it begins: the first one that nothing blocks.
    void err();
    /// Swipes these ways one after another, and waits until they are done.
    void lead(const std::string& ways);
    void swipe(char way);
    /// Turns that are played until one ends the run, with what the player remembers of each way.
    int play(int most_turns, const Memory& memory);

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

    Script& game_;
    double height_;
    double pace_;   // seconds between two swipes
    double slant_;  // degrees by which thumbs swipe askew, at most
    std::string way_;
    int thumb_ = 0;
    std::mt19937 chance_{5};
};

}  // namespace vt::follow
