#pragma once

#include <vector>

#include "games/common/cells.h"

namespace vt::sweets {

enum class SweetsType { EMPTY, NORMAL, BARRIER, ROW_CLEAR, COLUMN_CLEAR, RAINBOWCANDY, COUNT };
/// ANY is the colour of a rainbow sweet and, as a colour to clear, means every colour.
enum class ColorType { YELLOW, PURPLE, RED, BLUE, GREEN, PINK, ANY, COUNT };

struct Sweet {
    SweetsType type = SweetsType::EMPTY;
    ColorType color = ColorType::YELLOW;
    ColorType clear_color = ColorType::YELLOW;  // what a rainbow takes with it
    bool clearing = false;

    bool can_move() const { return type != SweetsType::EMPTY && type != SweetsType::BARRIER; }
    bool can_color() const { return can_move(); }
    bool can_clear() const { return type != SweetsType::EMPTY; }
};

/// What happened to a sweet.
struct Change {
    enum class Kind {
        moved,    // from -> to
        entered,  // fell in from above the board, to -> the top row
        cleared,  // at `to`
        made,     // a rainbow stands at `to`
        dealt     // the sweet at `to` has a new colour
    };
    Kind kind;
    Cell from;
    Cell to;
};

/// The rules of the sweets: what falls, what matches, what is cleared. Every cell holds a sweet; a free one
/// an EMPTY. Each action adds what it did to `changes`, in order, for whoever shows the board.
class SweetsBoard {
  public:
    static constexpr int color_count = 6;

    /// An empty board. Large boards play with more colours, and with barriers in every second column.
    SweetsBoard(int columns, int rows);

    const Cells& cells() const { return cells_; }
    /// How many colours new sweets have.
    int colors() const { return colors_; }
    const Sweet& at(Cell cell) const { return sweets_[cells_.index(cell)]; }
    void put(Cell cell, const Sweet& sweet) { sweets_[cells_.index(cell)] = sweet; }

    /// Lets everything fall by one cell and drops new sweets into the top row; false when nothing moved.
    bool fill();
    /// The run of one colour that the sweet would belong to in that cell: three or more in its row, else in
    /// its column, with at most one branch of two or more. Empty when there is none.
    std::vector<Cell> match(const Sweet& sweet, Cell cell) const;
    /// Clears all runs on the board, and leaves a rainbow for each run of five or more; false when there was
    /// none.
    bool clear_matches();
    /// Clears one cell with the barriers around it; false when there is nothing to clear.
    bool clear(Cell cell);

    /// Whether two neighbours may change places: both can move, and it makes a run or one is a rainbow.
    bool accepts_swap(Cell a, Cell b) const;
    /// Swaps two neighbours that may, and clears what follows from it.
    void swap(Cell a, Cell b);
    /// Whether any swap is left.
    bool has_swap() const;
    /// Gives all plain sweets new colours, so that a swap is possible and no run lies ready.
    void deal_anew();

    std::vector<Change> changes;

  private:
    Sweet& sweet(Cell cell) { return sweets_[cells_.index(cell)]; }
    ColorType any_color() const;
    bool has_run() const;
    void move(Cell from, Cell to);
    bool fall(Cell from);
    bool fed_from_above(Cell cell) const;
    void clear_color(ColorType color);
    void clear_barrier(Cell cell);
    void clear_by_rainbow(Cell rainbow, Cell other);

    Cells cells_;
    int colors_;
    std::vector<Sweet> sweets_;
};

}  // namespace vt::sweets
