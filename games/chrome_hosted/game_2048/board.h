// 2048: a swipe slides all tiles of a 4 by 4 board; two of the same level that meet become one of the next,
// and a new tile comes after every swipe. Won at 4096, lost when the board is full and no neighbours are
// equal.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "games/common/cells.h"

namespace vt::game_2048 {

constexpr Cells cells{.columns = 4, .rows = 4, .size = {360, 360}};
constexpr int top_level = 11;  // 4096

/// What a tile of that level is worth: 2, 4, 8, …
constexpr int value_of(int level) {
    return 2 << level;
}

/// What happened to one tile. A move gives these in the order in which they happened.
struct Change {
    enum class Kind { added, slid, merged };
    Kind kind;
    int tile;       // its number, which it keeps
    Cell cell;      // where it lies now
    int into = -1;  // merged: the tile that took it in
    int level = 0;  // merged: the new level of that one
};

class Board {
  public:
    enum class State { playing, won, lost };
    struct Tile {
        int number = 0;
        int level = 0;
    };

    /// Begins anew with two tiles.
    std::vector<Change> start();
    /// Nothing moves once the run is over.
    std::vector<Change> move(Way way);

    State state() const { return state_; }
    int score() const { return score_; }
    const std::optional<Tile>& at(Cell cell) const { return tiles_[cells.index(cell)]; }
    bool full() const;
    /// The way from one tile to an equal neighbour: down, else right, else none.
    Way way_to_equal() const;
    /// Puts a tile of that level there.
    void put(Cell cell, int level);

  private:
    std::optional<Tile>& tile(Cell cell) { return tiles_[cells.index(cell)]; }
    void slide(Cell from, Way way, std::vector<Change>& changes);
    void merge(Cell from, Cell into, std::vector<Change>& changes);
    void add_tile(std::vector<Change>& changes);

    std::array<std::optional<Tile>, 16> tiles_;
    State state_ = State::playing;
    int score_ = 0;
    int next_number_ = 0;
    bool has_room_ = true;  // when it was last looked at, after a move
};

}  // namespace vt::game_2048
