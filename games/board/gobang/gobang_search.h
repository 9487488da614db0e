// How the third level chooses.
#pragma once

#include <deque>
#include <functional>

#include "games/board/gobang/gobang_patterns.h"

namespace vt::gobang {

/// What five in a row are worth in the search: far above all else, yet sums with it stay exact.
constexpr float five_value = 1e13f;
constexpr double no_bound = 1e15;

/// A stone that the third level imagines, and what may follow it.
struct GobangMiniMaxNode {
    ChessType chess;
    Cell pos;
    std::vector<GobangMiniMaxNode> child;
    double value;
};

/// Up to four good cells; with `mySelf` 0 their values are negated, and low ones are good.
std::vector<GobangMiniMaxNode> GetList(const Grid& grid, ChessType chess, int mySelf);
void CreateTree(GobangMiniMaxNode& node, Grid grid, int deep, int mySelf);
double AlphaBeta(const GobangMiniMaxNode& node, int deep, int mySelf, double alpha, double beta);

/// Takes a win that can't be stopped, and else the candidate with the best outlook; when the other side is
/// about to win so, only what stops it. Works in parts, so that a move never holds up a frame.
class GobangSearch {
  public:
    GobangSearch(const Grid& grid, ChessType colour);
    GobangSearch(const GobangSearch&) = delete;  // its parts know where it lies
    GobangSearch& operator=(const GobangSearch&) = delete;

    /// Does the next part; true when all is done.
    bool think();
    /// Off the board when that is full.
    Cell best() const { return best_; }
    const Grid& grid() const { return grid_; }

  private:
    void begin();
    void answer_threat();
    void add(Cell cell);
    int danger_after(Cell cell) const;
    void keep_safest();
    void weigh(GobangMiniMaxNode& candidate);

    Grid grid_;
    ChessType colour_;
    std::deque<std::function<void()>> parts_;  // that are still to be done
    std::vector<GobangMiniMaxNode> candidates_;
    std::vector<int> dangers_;  // of each candidate
    Cell best_{-1, -1};
    double highest_ = -2 * no_bound;
};

}  // namespace vt::gobang
