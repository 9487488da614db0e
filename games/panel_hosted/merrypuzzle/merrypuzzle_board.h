// Sliding picture puzzle: 15 tiles of a picture and one blank on 4 by 4 cells; a tile beside the blank slides
// into it.
#pragma once

#include <array>

namespace vt::merrypuzzle {

constexpr int GRID_SIZE = 4;
constexpr int cells = GRID_SIZE * GRID_SIZE;
constexpr int blank = cells - 1;  // the number of the tile that is none

/// The way a tile may slide: one cell right, left, up or down, or none.
struct Way {
    int x = 0;
    int y = 0;
    explicit operator bool() const { return x != 0 || y != 0; }
};

/// Which tile lies in which cell. Cells are numbered row by row from the top left; tile i belongs in cell i.
class Board {
  public:
    Board();

    int cell_of(int tile) const { return indexes_[static_cast<std::size_t>(tile)]; }
    int tile_in(int cell) const { return invertIndexes_[static_cast<std::size_t>(cell)]; }

    /// Moves every tile to another cell, in an order that can be solved.
    void shuffle();
    /// The way a tile may slide now.
    Way way_of(int tile) const;
    /// Slides a tile into the blank; nothing when it can't.
    void slide(int tile);
    bool solved() const;

    using Cells = std::array<int, cells>;  // by tile
    static bool IsSolvable(const Cells& indexes);
    void set(const Cells& indexes);

  private:
    Cells indexes_;        // the cell of each tile
    Cells invertIndexes_;  // the tile in each cell
};

}  // namespace vt::merrypuzzle
