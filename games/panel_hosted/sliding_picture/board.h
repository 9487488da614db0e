// Sliding picture puzzle: 15 tiles of a picture and one blank on 4 by 4 cells; a tile beside the blank slides
// into it.
#pragma once

#include <array>

#include "games/common/cells.h"

namespace vt::sliding_picture {

constexpr int GRID_SIZE = 4;
constexpr int cell_count = GRID_SIZE * GRID_SIZE;
inline constexpr Cells layout{.columns = GRID_SIZE, .rows = GRID_SIZE};
constexpr int blank = cell_count - 1;  // the number of the tile that is none

/// Which tile lies in which cell. Cells are numbered row by row from the top left; tile i belongs in cell i.
class Board {
  public:
    Board();

    int cell_of(int tile) const { return indexes_[tile]; }
    int tile_in(int cell) const { return invertIndexes_[cell]; }

    /// Moves every tile to another cell, in an order that can be solved.
    void shuffle();
    /// Whether a tile lies beside the blank.
    bool can_slide(int tile) const;
    /// Slides a tile into the blank; nothing when it can't.
    void slide(int tile);
    bool solved() const;

    using Order = std::array<int, cell_count>;  // by tile
    static bool IsSolvable(const Order& indexes);
    void set(const Order& indexes);

  private:
    Order indexes_;        // the cell of each tile
    Order invertIndexes_;  // the tile in each cell
};

}  // namespace vt::sliding_picture
