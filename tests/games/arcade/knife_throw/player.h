#pragma once

#include "tests/app/script.h"

namespace vt::knife_throw {

/// Throws knives by what it sees of the log.
class Player {
  public:
    explicit Player(Script& game) : game_(game) {}

    /// Throws into the gaps until the stage's name is another one; false when the run is over before.
    bool clear_log();
    /// Throws at a knife that is in the log.
    void strike();

  private:
    struct Rim {
        std::vector<double> knives;  // degrees from the lowest point
        double speed = 0;            // degrees a frame
    };
    Rim look();
    void press();

    Script& game_;
};

}  // namespace vt::knife_throw
