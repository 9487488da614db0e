#pragma once

#include <vector>

namespace vt::sliding_bars {

constexpr int gridWidth = 8;
constexpr int gridHeight = 12;
constexpr int warning_row = 8;  // whoever has bars there is warned
constexpr int end_row = 9;      // and here it is over
constexpr int widest_bar = 4;

enum class Kind { plain, bomb, stone };

/// Lies over the cells x to x + width - 1 of row y. Rows count from the bottom.
struct Bar {
    int number = 0;  // names it for as long as it lives
    int x = 0;
    int y = 0;
    int width = 1;
    Kind kind = Kind::plain;
    int hits_left = 1;  // that a stone takes before it breaks

    bool covers(int column, int row) const { return row == y && column >= x && column < x + width; }
    bool stands_hit() const { return kind == Kind::stone && hits_left > 0; }
};

/// The columns that a bar's left cell can slide to.
struct Stretch {
    int min = 0;
    int max = 0;
};

struct Fall {
    int bar;
    int y;
};

/// What full rows did; lists hold the bars' numbers.
struct Clearing {
    int rows = 0;
    std::vector<int> broken;
    std::vector<int> hit;  // stones that only cracked
    int cells = 0;         // that the broken ones covered

    struct Blast {
        std::vector<int> doomed;  // their fuses burn first: bombs, and whatever lies beside them
        std::vector<int> bombs;
        std::vector<int> broken;
        std::vector<int> hit;
        int cells = 0;  // without the bombs'
    } blast;
};

/// The bars on the board, where at most one covers a cell.
class Board {
  public:
    const std::vector<Bar>& bars() const { return bars_; }
    const Bar* at(int column, int row) const;
    const Bar* find(int number) const;
    bool row_empty(int row) const;
    bool row_full(int row) const;

    void put(const Bar& bar) { bars_.push_back(bar); }
    void remove(int number);
    void clear() { bars_.clear(); }

    Stretch stretch(const Bar& bar) const;
    /// Puts its left cell into that column.
    void slide(int number, int column);
    /// Every row rises by one; what would leave the top is gone.
    void rise();
    /// Lets every bar fall until it lies on something.
    std::vector<Fall> settle();
    /// Clears the full rows. Bombs in them take along what lies above and below, and other bombs all around.
    Clearing clear_full_rows();

  private:
    Bar& bar(int number);
    std::vector<int> caught_by(const std::vector<int>& bombs) const;
    /// Cracks a stone (true) or takes the bar away.
    bool hit(int number);

    std::vector<Bar> bars_;
};

}  // namespace vt::sliding_bars
