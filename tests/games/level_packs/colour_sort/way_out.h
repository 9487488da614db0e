#pragma once

#include <vector>

#include "games/level_packs/colour_sort/liquid.h"

namespace vt::colour_sort {

struct Pour {
    int from = 0, to = 0;
};

/// Pours that sort the tubes: few, if not always the fewest. None where there is no way.
std::vector<Pour> find_way_out(const Tubes& tubes);

}  // namespace vt::colour_sort
