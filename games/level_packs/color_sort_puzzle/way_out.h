#pragma once

#include <vector>

#include "games/level_packs/color_sort_puzzle/liquid.h"

namespace vt::color_sort {

struct Pour {
    int from = 0, to = 0;
};

/// What can still come of a level.
struct WayOut {
    std::vector<Pour> pours;  // that sort the tubes: few, if not always the fewest
    bool lost = false;        // none do
    int positions = 0;        // that were looked at
};

/// Takes a fraction of a millisecond where there is a way, a few where there is none.
WayOut find_way_out(const Tubes& tubes);

}  // namespace vt::color_sort
