// Tile linking: two tiles with the same picture go when a path of at most three straight legs joins them
// through empty cells, the empty ring around the board included.
#pragma once

#include <vector>

#include "games/common/cells.h"

namespace vt::tile_linking {

constexpr int empty = -1;

class Board {
  public:
    Board() = default;
    /// Deals pairs of `pictures` different pictures on that many cells, with the empty ring around them.
    Board(int columns, int rows, int pictures);

    const Cells& cells() const { return cells_; }
    int at(Cell cell) const { return pictures_[cells_.index(cell)]; }
    void put(Cell cell, int picture) { pictures_[cells_.index(cell)] = picture; }

    /// The way from one tile to the other: both, and the corners between them. Nothing when their pictures
    /// differ or no way is short enough.
    std::vector<Cell> link(Cell a, Cell b) const;
    /// Two tiles that can be linked, or nothing.
    std::vector<Cell> find_link() const;

  private:
    bool free(Cell cell) const { return at(cell) == empty; }
    /// Whether both share a row or a column and only empty cells lie between them.
    bool straight(Cell a, Cell b) const;
    /// The corner of a way with two legs.
    std::vector<Cell> corner(Cell a, Cell b) const;
    /// The empty cells in a straight line from there: up, down, left, right, the nearest first.
    std::vector<Cell> reach(Cell from) const;

    Cells cells_;
    std::vector<int> pictures_;
};

}  // namespace vt::tile_linking
