#pragma once

#include <optional>
#include <vector>

#include "tools/levels/connect_dots/paths.h"

namespace vt::line_levels {

/// Solves a board as a patient player would: by what each cell needs, without loops, without joining two
/// colours; and where that ends, by asking "what if" about one edge. Gives how often it had to ask. None
/// where that is not enough, which holds for all boards with more than one solution.
std::optional<int> what_ifs(const Ground& ground, const std::vector<Path>& paths);

}  // namespace vt::line_levels
