#pragma once

#include "games/level_packs/line_puzzle_game/levels.h"

namespace vt::line_puzzle_game {

/// All packs of levels, in the order in which they are offered.
std::vector<BundleInfo> catalogue();

}  // namespace vt::line_puzzle_game
