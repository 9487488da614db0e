#pragma once

#include <optional>

#include "tests/app/script.h"

namespace vt::curved_track {

/// Steers by what is seen: finds the sign of its ball in the rows ahead, and swipes to that lane.
class Roller {
  public:
    Roller(Script& game, double width, double height) : game_(game), width_(width), height_(height) {}

    /// Plays until the run ends, or until so many gates are passed or seconds gone.
    void play(double most_seconds, int most_gates);
    int gates() const { return gates_; }

    /// How far the ball is from the middle of the track, in units.
    double aside() { return look().aside; }
    /// Swipes so far that the ball moves by so many units.
    void swipe(double units);

  private:
    struct View {
        std::optional<Seen> ball;
        int sign = 0;  // of the ball, or of the last gate before the next row
        double aside = 0;
        std::vector<Seen> row;  // the one that the hands can still answer, from left to right
        bool over = false;
    };
    View look();
    double wanted(const View& view) const;
    double seconds_to(const Seen& ball) const;

    Script& game_;
    double width_, height_;
    int sign_ = 0;
    int gates_ = 0;
};

}  // namespace vt::curved_track
