/*
 * Chooses a move by growing and folding a small game tree. searched_cell takes up to four
 * candidate cells, has CreateTree grow possible follow-ups below each, folds them into one number
 * with AlphaBeta and adds that to the candidate's own value. Growing and folding both start with
 * depth 3 and flag 0, so the flag flips at the same levels in both.
 */
#include "games/board/gobang/search.h"

#include <algorithm>

namespace vt::gobang {

std::vector<GobangMiniMaxNode> GetList(const Grid& grid, ChessType chess, int mySelf) {
    std::vector<GobangMiniMaxNode> list;
    for (Cell cell; cell.x < board_cells; ++cell.x)
        for (cell.y = 0; cell.y < board_cells; ++cell.y) {
            if (!grid.free(cell)) continue;
            const float value = cell_value(grid, cell, window_value);
            const GobangMiniMaxNode node{chess, cell, {}, mySelf == 1 ? value : -value};
            // Once four cells are listed, a better one replaces the first it beats, not the
            // weakest: with 7, 3, 9, 8 held, a new 8 pushes out the 7 and the 3 stays.
            if (list.size() >= 4) {
                const auto beaten = std::find_if(list.begin(), list.end(), [&](const auto& listed) {
                    return mySelf == 1 ? node.value > listed.value : node.value < listed.value;
                });
                if (beaten == list.end()) continue;
                list.erase(beaten);
            }
            list.push_back(node);
        }
    return list;
}

/// All stones that are imagined have the searching side's colour; only the sign of the values takes turns.
void CreateTree(GobangMiniMaxNode& node, Grid grid, int deep, int mySelf) {
    if (deep == 0 || node.value == highest_value) return;
    // The grid is this call's own copy, so siblings don't see the stone.
    grid[node.pos] = node.chess;
    node.child = GetList(grid, node.chess, mySelf ^ 1);
    for (GobangMiniMaxNode& child : node.child) CreateTree(child, grid, deep - 1, mySelf ^ 1);
}

float AlphaBeta(const GobangMiniMaxNode& node, int deep, int mySelf, float alpha, float beta) {
    if (deep == 0 || node.value == highest_value || node.value == -highest_value) return node.value;
    for (const GobangMiniMaxNode& child : node.child) {
        const float value = AlphaBeta(child, deep - 1, mySelf ^ 1, alpha, beta);
        if (mySelf == 1)
            alpha = std::max(alpha, value);
        else
            beta = std::min(beta, value);
        // If the maximising parent already has 6 and a reply gives 4, the remaining replies can't
        // make this branch worth taking.
        if (beta <= alpha) break;
    }
    return mySelf == 1 ? alpha : beta;
}

Cell searched_cell(const Grid& grid, ChessType colour) {
    std::vector<GobangMiniMaxNode> candidates = GetList(grid, colour, 1);
    const GobangMiniMaxNode* best = nullptr;
    for (GobangMiniMaxNode& candidate : candidates) {
        CreateTree(candidate, grid, 3, 0);
        candidate.value += AlphaBeta(candidate, 3, 0, -highest_value, highest_value);
        if (!best || candidate.value > best->value) best = &candidate;
    }
    return best ? best->pos : Cell{};
}

}  // namespace vt::gobang
