// How the third level chooses.
#pragma once

#include <vector>

#include "games/board/gobang/patterns.h"

namespace vt::gobang {

/// A stone that the third level imagines, and what may follow it.
struct GobangMiniMaxNode {
    ChessType chess;
    Cell pos;
    std::vector<GobangMiniMaxNode> child;
    float value;
};

/// Up to four good cells, not always the best; with `mySelf` 0 their values are negated, and low ones are
/// good.
std::vector<GobangMiniMaxNode> GetList(const Grid& grid, ChessType chess, int mySelf);
void CreateTree(GobangMiniMaxNode& node, Grid grid, int deep, int mySelf);
float AlphaBeta(const GobangMiniMaxNode& node, int deep, int mySelf, float alpha, float beta);

/// The candidate with the best outlook; a taken cell when the board is full.
Cell searched_cell(const Grid& grid, ChessType colour);

}  // namespace vt::gobang
