// The farm's 6 by 6 cells, and which of their pieces belong together.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "games/common/cells.h"
#include "games/snake_merge/farm/codes.h"

namespace vt::farm {

inline constexpr float gridwidth = 0.64f;
inline constexpr Cells layout{.columns = 6, .rows = 6, .size = vec2(gridwidth)};

/// Pieces that become one of the next kind, or trapped animals.
struct Group {
    std::vector<Cell> cells;
    int cCombineResult = nothing;
    std::int64_t combineScore = 0;

    explicit operator bool() const { return !cells.empty(); }
};

class Board {
  public:
    int operator[](Cell cell) const { return mapData_[layout.index(cell)]; }
    void set(Cell cell, int code) { mapData_[layout.index(cell)] = code; }

    /// Column by column from the top left, each code followed by "_".
    std::string text() const;
    /// None where a text isn't 36 pieces that may stand on a board.
    static std::optional<Board> read(std::string_view text);

    bool empty() const;
    bool full() const;
    std::vector<Cell> animals() const;
    /// The cells beside one that hold that code.
    std::vector<Cell> beside(Cell cell, int code) const;

    /// What merges when a piece of that code stands there, with all that follows from it: the result may
    /// complete a group of its own kind. Empty where there are fewer than three.
    Group checkCombine(Cell start, int code) const;
    /// An animal and all that touch it, when none of them can move; else nobody. It is the last of them.
    std::vector<Cell> trapped(Cell start) const;

  private:
    /// Cells of that code that are joined to one, which is the last of them whatever it holds.
    std::vector<Cell> joined(Cell start, int code) const;

    std::array<int, 36> mapData_{};
};

}  // namespace vt::farm
