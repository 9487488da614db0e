#pragma once

#include <map>
#include <string>
#include <vector>

#include "tests/app/script.h"

namespace vt::penguin {

/// Something to do at a place of a level, and where the finger is lifted again.
struct Press {
    std::string deed;
    double from = 0;
    double to = 0;
};

/// What leads through a level, as it was proved with.
struct Way {
    double castle = 0;
    std::vector<Press> presses;
};
const std::map<std::string, Way>& ways();

/// Plays the level that a program shows, with thumbs on its screen of 400 by 300.
class Runner {
  public:
    Runner(Script& game, const std::string& level);

    void start();
    /// False when the penguin does not get there.
    bool perform(const Press& press);
    /// Does all that has to be done, and jumps on what else comes. False when the castle isn't reached.
    bool win();
    /// Where the penguin is; nowhere while it is hidden.
    std::optional<double> place();

  private:
    bool run_to(double there);
    bool fire(double cannon);
    void tap_jump();
    void finish();

    Script& game_;
    const Way& way_;
};

}  // namespace vt::penguin
