#pragma once

#include <functional>

#include "games/arcade_template/follow/grid.h"

namespace vt::follow {

/// The ground on which a way is looked for.
struct Ground {
    std::function<bool(Cell)> walkable;
    std::function<Cell(Cell)> up_dir = [](Cell) { return up; };  // which way a cell's piece leads
    std::function<Cell(Cell)> right_dir = [](Cell) { return right; };
};

/// Draws a way of `steps` steps that begins on `from`, having come there from `last`: all its cells are free
/// and different. Empty when there is none, or none is found soon. It turns more often the higher `turning`
/// is, to 1.
std::vector<Cell> find_route(const Ground& ground, Cell last, Cell from, int steps, float turning);

/// The first `cells` cells of a way that could go on behind them; shorter ones where there is no such way.
std::vector<Cell> route_to_next_stop(const Ground& ground, Cell last, Cell from, int cells, float turning);

/// The way that the young have to go after their mother, and how far they have come. Its first cell is the
/// one on which the first of them stands, its last one the mother's.
class RecentPath {
  public:
    RecentPath() = default;
    explicit RecentPath(std::vector<Cell> cells) : cells_(std::move(cells)), reached_(1) {}

    const std::vector<Cell>& cells() const { return cells_; }
    /// Whether a cell was reached before, or is the next one.
    bool allows(Cell cell) const;
    void reach(Cell cell);
    /// The first cell that was not reached yet; the last one when all were, and {0, 0} without a way.
    Cell next() const;
    /// Where the young are to stop: behind their mother.
    bool is_goal(Cell cell) const { return cells_.size() > 1 && cells_[cells_.size() - 2] == cell; }

  private:
    std::vector<Cell> cells_;
    std::size_t reached_ = 0;
};

}  // namespace vt::follow
