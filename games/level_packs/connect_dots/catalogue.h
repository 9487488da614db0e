#pragma once

#include "games/level_packs/connect_dots/levels.h"

namespace vt::connect_dots {

/// All packs of levels, in the order in which they are offered.
std::vector<BundleInfo> catalogue();

}  // namespace vt::connect_dots
