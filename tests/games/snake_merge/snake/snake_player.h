#pragma once

#include "tests/app/script.h"

namespace vt::snake {

/// Leads the snake by what is on the screen, with a finger that moves sideways.
class SnakePlayer {
  public:
    SnakePlayer(Script& game, double width, double height) : game_(game), width_(width), height_(height) {}

    /// Runs towards things of that kind ("Coin", "Block") and around all others, until `done`, or for so many
    /// seconds.
    void seek(const std::string& kind, const std::function<bool()>& done, double seconds = 60);
    /// Turns the head to one side (-1, 1) as far as it goes, or straight ahead (0).
    void turn(int side) { turn_to(6 * side); }
    void lift();

    int number(const std::string& label) { return std::atoi(game_.text(label).c_str()); }

  private:
    /// Something on the track, in units to the right of the camera and before the head.
    struct Thing {
        std::string kind;
        double x, ahead;
    };
    Thing place(const Seen& seen, double width) const;
    /// How far to the right it would rather be.
    double wanted(const std::string& kind);
    void turn_to(int steps);
    void step(int side);

    Script& game_;
    double width_, height_;
    double finger_ = 0;  // where it is on the screen; 0: lifted
    int yaw_ = 0;        // in steps of 5 degrees
};

}  // namespace vt::snake
