// How the ground is laid: which pieces frame the open cells.
#pragma once

#include <vector>

#include "games/snake_merge/farm/board.h"

namespace vt::farm {

/// A piece that shows the edge of the ground in an open cell, turned counter-clockwise.
struct Edge {
    int type;
    Cell cell;
    int angle;

    friend bool operator==(const Edge&, const Edge&) = default;
};

inline constexpr int ground_type = 10;

/// Those of the whole board.
std::vector<Edge> refreshEage(const Board& board);

}  // namespace vt::farm
