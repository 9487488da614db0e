#pragma once

#include "tools/levels/penguin/solver.h"

namespace vt::penguin {

/// Of many players who know the way, but whose fingers come and go `off` seconds early or late (a normal
/// distribution), the share that reaches the castle at the first try, neither hit nor starved.
float share_that_wins(const Simulation& level, const std::vector<Press>& presses, float off);

}  // namespace vt::penguin
