#pragma once

#include <array>
#include <string>

#include "games/snake_merge/farm/board.h"

namespace vt::farm {

using Rows = std::array<std::array<int, 6>, 6>;  // from the top

/// A board as it is stored.
inline std::string stored(const Rows& rows) {
    Board board;
    for (const Cell cell : layout) board.set(cell, rows[cell.y][cell.x]);
    return board.text();
}

/// 4 to 8, none beside its like.
inline Rows quiet_rows() {
    Rows rows;
    for (const Cell cell : layout) rows[cell.y][cell.x] = 4 + (cell.x + 2 * cell.y) % 5;
    return rows;
}

}  // namespace vt::farm
