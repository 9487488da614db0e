#pragma once

#include <array>
#include <string_view>
#include <vector>

/// What lies on a floor: five lanes of 31 rows. The runner keeps to the outer ones and the middle one; the
/// other two lie between them. Row 30 is met first.
namespace vt::lane_runner {

constexpr int lane_count = 5;
constexpr int row_count = 31;

struct Cell {
    int type = 0;      // the number of an item's template, from 1 on; 0: nothing
    float height = 0;  // above the road

    bool operator==(const Cell&) const = default;
};

struct SetItem {
    std::array<std::array<Cell, row_count>, lane_count> lanes;  // from the left; by row
};

/// Patterns as they are written: a line a lane, its signs in the order in which they are met, and an empty
/// line between two patterns.
///
///     o        a coin; 1 to 9: the same, so many quarters of a unit higher
///     - # n <  a low barrier, a tall block, a gate to roll through, a cart that comes closer
///     ^ > m x  double jump, sprint, magnet, multiplier
std::vector<SetItem> read_patterns(std::string_view text);

/// All that the track is made of. Any two fit one behind the other.
std::vector<SetItem> patterns();

}  // namespace vt::lane_runner
