// Wins that can't be stopped any more: each stone threatens to make five, so that few answers are left, until
// there are two threats to stop. Both searches end after so many boards that a move is found within a frame.
#pragma once

#include <optional>
#include <vector>

#include "games/board/gobang/gobang_patterns.h"

namespace vt::gobang {

/// The stone with which a colour whose turn it is begins such a win, by fours and open threes.
std::optional<Cell> forced_win(const Grid& grid, ChessType colour);

/// By fours alone: its stones and the answers in turn, up to the fifth in a row. Empty when there is none.
std::vector<Cell> win_by_fours(const Grid& grid, ChessType colour);

}  // namespace vt::gobang
