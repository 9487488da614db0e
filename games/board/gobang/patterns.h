#pragma once

#include <array>
#include <limits>

#include "games/common/cells.h"

namespace vt::gobang {

enum class ChessType { Watch, Black, White };

constexpr ChessType other(ChessType colour) {
    return colour == ChessType::Black ? ChessType::White : ChessType::Black;
}

constexpr int board_cells = 15;
/// The four ways in which a row can lie.
constexpr Cell steps[] = {{1, 0}, {1, 1}, {1, -1}, {0, 1}};

inline bool on_board(Cell cell) {
    return Cells{board_cells, board_cells}.has(cell);
}

/// The stones on the board.
class Grid {
  public:
    ChessType operator[](Cell cell) const { return cells_[cell.x][cell.y]; }
    ChessType& operator[](Cell cell) { return cells_[cell.x][cell.y]; }
    bool free(Cell cell) const { return (*this)[cell] == ChessType::Watch; }
    friend bool operator==(const Grid&, const Grid&) = default;

  private:
    std::array<std::array<ChessType, board_cells>, board_cells> cells_{};
};

/// What a line through a cell looks like to one colour: a row of own stones and free cells that grows at both
/// ends, kept as bits.
class Window {
  public:
    void prepend(bool own) { bits_ |= (own ? 1u : 0u) << length_++; }
    void append(bool own) { bits_ = bits_ << 1 | (own ? 1u : 0u), ++length_; }
    int length() const { return length_; }
    /// Different for each window of up to seven cells.
    unsigned code() const { return 1u << length_ | bits_; }

  private:
    unsigned bits_ = 1;  // the cell itself counts as an own stone
    int length_ = 1;
};

constexpr float highest_value = std::numeric_limits<float>::max();

/// The first level reads the run of stones through a cell, the second up to seven cells with gaps.
float run_value(const Grid& grid, Cell cell, Cell step, ChessType colour);
float window_value(const Grid& grid, Cell cell, Cell step, ChessType colour);

using LineValue = float (*)(const Grid&, Cell, Cell, ChessType);
/// What a free cell is worth, to both colours alike; infinite where two rows of five cross.
float cell_value(const Grid& grid, Cell cell, LineValue line);

/// The cell of the highest value; of equal ones the last.
Cell best_cell(const Grid& grid, LineValue line);

}  // namespace vt::gobang
