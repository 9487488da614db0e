#pragma once

#include "tools/levels/one_stroke/trail.h"

namespace vt::one_stroke {

struct Level {
    Figure figure;
    std::vector<OneLine_Ways> ways;
    float blind = 0;  // how often a blind player wins
};
using World = std::vector<Level>;

/// All figures that may become levels.
std::vector<Figure> draw_figures(int tries);
/// Chooses the figures of all worlds, the levels in their order.
std::vector<World> fill_worlds(const std::vector<Figure>& figures);

}  // namespace vt::one_stroke
