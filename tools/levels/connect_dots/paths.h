#pragma once

#include <deque>
#include <optional>
#include <random>
#include <vector>

#include "tools/levels/connect_dots/ground.h"

namespace vt::line_levels {

using Path = std::deque<int>;  // cells of a ground

/// Splits a ground into that many paths, by joining and moving their ends at random. No path touches itself
/// from the side, and none is shorter than 3 cells. None where chance did not get there.
std::optional<std::vector<Path>> split(const Ground& ground, int count, std::mt19937& chance);

}  // namespace vt::line_levels
