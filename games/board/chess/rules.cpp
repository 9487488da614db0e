/*
 * Decides whether a piece may go from one cell to another. IsVaild first has KingKill rule out
 * moves that leave the kings facing each other, then tests distance, direction and blocking pieces
 * by kind of piece. Both work out the result from the position as it is before the move, without
 * changing it.
 */
#include "games/board/chess/rules.h"

#include <cstdlib>

namespace vt::chess {
namespace {

/// The pieces strictly between two cells of a row or column.
int between(const Position& position, ChessSteps from, ChessSteps to) {
    // Each part becomes -1, 0 or 1: {2, 1} to {2, 7} gives {0, 1}. The cells must lie on one line,
    // or the loop could miss its end; callers test straight first.
    const ChessSteps way{(to.x > from.x) - (to.x < from.x), (to.y > from.y) - (to.y < from.y)};
    int count = 0;
    for (ChessSteps cell = from + way; cell != to; cell = cell + way) count += position.at(cell) != 0;
    return count;
}

}  // namespace

bool ChineChessRules::IsVaild(int moveChessID, const Position& position, ChessSteps from, ChessSteps to) {
    if (from == to || !KingKill(position, from, to)) return false;
    const int down = to.x - from.x, far_down = std::abs(down);
    const int far_aside = std::abs(to.y - from.y);
    const bool straight = down == 0 || far_aside == 0;
    const int side = IsRed(moveChessID) ? red : black;
    switch (moveChessID) {
        case b_jiang:
        case r_shuai:
            return in_palace(side, to) && far_down + far_aside <= 1;
        case b_shi:
        case r_shi:
            return in_palace(side, to) && far_down == 1 && far_aside == 1;
        case b_xiang:
        case r_xiang:
            return (side == black ? to.x <= 4 : to.x >= 5) && far_down == 2 && far_aside == 2 &&
                   position.at({(from.x + to.x) / 2, (from.y + to.y) / 2}) == 0;
        case b_ma:
        case r_ma:
            // Its leg is the cell beside it on the longer way.
            return (far_down == 2 && far_aside == 1 && position.at({from.x + down / 2, from.y}) == 0) ||
                   (far_down == 1 && far_aside == 2 &&
                    position.at({from.x, from.y + (to.y - from.y) / 2}) == 0);
        case b_ju:
        case r_ju:
            return straight && between(position, from, to) == 0;
        case b_pao:
        case r_pao:
            return straight && between(position, from, to) == (position.at(to) == 0 ? 0 : 1);
        case b_bing:
            // Before the river only the step ahead passes: from row 3, down must be 1. From row 5
            // on, a step aside gives 1 + 0 and passes too, but a diagonal gives 2.
            return down >= 0 && (from.x > 4 || down != 0) && far_aside + down <= 1;
        case r_bing:
            return down <= 0 && (from.x < 5 || down != 0) && far_aside - down <= 1;
        default:
            return true;
    }
}

bool ChineChessRules::KingKill(const Position& position, ChessSteps from, ChessSteps to) {
    ChessSteps kings[] = {position.king(black), position.king(red)};
    for (const int side : {black, red}) {
        if (kings[side] == to) kings[side] = {};
        if (position.at(from) == (side == black ? b_jiang : r_shuai))
            kings[side] = in_palace(side, to) ? to : ChessSteps();
    }
    // A missing king counts as {0, 0}. Palaces span columns 3 to 5, so it never shares a column
    // with a king that is present.
    if (kings[black].y != kings[red].y) return true;
    // The target counts as occupied and the cell being left as empty, as they will be after the
    // move.
    for (ChessSteps cell{kings[black].x + 1, kings[black].y}; cell.x < kings[red].x; ++cell.x)
        if (cell == to || (position.at(cell) != 0 && cell != from)) return true;
    return false;
}

}  // namespace vt::chess
