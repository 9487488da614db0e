// Sliding tiles that bear pieces of track: they slide into free cells, some turn, until the track leads from
// the start to the goal.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

#include "games/common/cells.h"

namespace vt::ball_path {

/// What a cell holds. Tracks are named after their two ends, start and goal after their one.
enum class Kind : std::uint8_t {
    free,
    solid,
    left_right,
    up_down,
    up_right,
    right_down,
    down_left,
    left_up,
    start_up,
    start_right,
    start_down,
    start_left,
    goal_up,
    goal_right,
    goal_down,
    goal_left,
};

constexpr bool is_start(Kind kind) {
    return kind >= Kind::start_up && kind <= Kind::start_left;
}
constexpr bool is_goal(Kind kind) {
    return kind >= Kind::goal_up;
}
constexpr bool is_track(Kind kind) {
    return kind >= Kind::left_right && kind <= Kind::left_up;
}
/// Whether its track leads out of the cell that way.
bool leads(Kind kind, Way way);
/// A quarter turn clockwise.
Kind turned(Kind kind);

struct Tile {
    Kind kind = Kind::free;
    bool fixed : 1 = false;  // does not slide
    bool turns : 1 = false;
    bool star : 1 = false;

    friend bool operator==(Tile, Tile) = default;
};

/// One move: a tile slides a cell that way, or turns.
struct Move {
    Cell cell;
    Way way = Way::none;  // none: it turns

    friend bool operator==(Move, Move) = default;
};

/// All tiles of a tray.
class Board {
  public:
    static constexpr int most_columns = 5;
    static constexpr int most_rows = 4;
    using Tiles = std::array<Tile, most_columns * most_rows>;  // row by row; the rest stays free

    Board() = default;
    Board(int columns, int rows) : cells_{.columns = columns, .rows = rows} {}

    const Cells& cells() const { return cells_; }
    const Tiles& tiles() const { return tiles_; }
    void set_tiles(const Tiles& tiles) { tiles_ = tiles; }
    Tile at(Cell cell) const { return tiles_[cells_.index(cell)]; }
    void set(Cell cell, Tile tile) { tiles_[cells_.index(cell)] = tile; }
    bool is_free(Cell cell) const { return cells_.has(cell) && at(cell).kind == Kind::free; }

    bool accepts(Move move) const;
    void make(Move move);

    /// The cells of the finished track from the start to the goal; empty while it is broken anywhere.
    std::vector<Cell> track() const;
    bool complete() const { return stars() >= 0; }
    /// How many stars lie on the finished track; -1 while it is broken.
    int stars() const;

    friend bool operator==(const Board& a, const Board& b) { return a.tiles_ == b.tiles_; }

  private:
    /// Calls `visit` for each cell of the track up to where it breaks; whether it reached the goal.
    template <class Visit>
    bool follow(Visit visit) const;

    Cells cells_;
    Tiles tiles_;
};

}  // namespace vt::ball_path
