// The rules and the search once more, as plainly as they can be written: nothing is kept, nothing is cut
// short, and plies call each other. What the game plays has to agree with it.
#pragma once

#include <algorithm>
#include <array>
#include <cstdlib>
#include <vector>

#include "games/board/chess/position.h"

namespace vt::chess::plain {

using Board = Position::Cells;
using Moves = std::vector<Move>;

// Ids 1 to 7 are black and 8 to 14 red; 0 is an empty cell and belongs to neither side.
inline bool is_black(int id) {
    return id >= 1 && id <= 7;
}
inline bool is_red(int id) {
    return id >= 8 && id <= 14;
}
inline bool same_side(int a, int b) {
    return (is_black(a) && is_black(b)) || (is_red(a) && is_red(b));
}

// Looks only inside the palace: rows 0 to 2 for id 1, rows 7 to 9 otherwise, columns 3 to 5.
// `found` is left as it was when the result is false.
inline bool find_king(const Board& board, int id, ChessSteps& found) {
    for (int x = id == 1 ? 0 : 7; x <= (id == 1 ? 2 : 9); ++x)
        for (int y = 3; y <= 5; ++y)
            if (board[x][y] == id) {
                found = {x, y};
                return true;
            }
    return false;
}

// True means that the move may stand: it is played on a copy, and then either the kings are on
// different columns or something stands between them. Whether a king is attacked isn't asked.
inline bool king_kill(const Board& board, int fx, int fy, int tx, int ty) {
    Board after = board;
    after[tx][ty] = after[fx][fy];
    after[fx][fy] = 0;
    ChessSteps black, red;
    find_king(after, 1, black);
    find_king(after, 8, red);
    if (black.y != red.y) return true;
    for (int x = std::min(black.x, red.x) + 1; x < std::max(black.x, red.x); ++x)
        if (after[x][black.y] != 0) return true;
    return false;
}

inline int count_between(const Board& board, int fx, int fy, int tx, int ty) {
    int count = 0;
    if (fx == tx)
        for (int y = std::min(fy, ty) + 1; y < std::max(fy, ty); ++y) count += board[fx][y] != 0;
    else
        for (int x = std::min(fx, tx) + 1; x < std::max(fx, tx); ++x) count += board[x][fy] != 0;
    return count;
}

// Checks how a piece goes, but not whose piece stands on the target; valid() adds that. Keeping
// the two apart lets related() list guarded pieces too.
inline bool valid_for(int id, const Board& board, int fx, int fy, int tx, int ty) {
    if (fx == tx && fy == ty) return false;
    if (!king_kill(board, fx, fy, tx, ty)) return false;
    const int dx = tx - fx, dy = ty - fy, ax = std::abs(dx), ay = std::abs(dy);
    const bool palace = ty >= 3 && ty <= 5 && (is_black(id) ? tx <= 2 : tx >= 7);
    switch (id) {
        case 1:
        case 8:
            return palace && ax + ay <= 1;
        case 5:
        case 12:
            return palace && ax == 1 && ay == 1;
        case 6:
            return tx <= 4 && ax == 2 && ay == 2 && board[(fx + tx) / 2][(fy + ty) / 2] == 0;
        case 13:
            return tx >= 5 && ax == 2 && ay == 2 && board[(fx + tx) / 2][(fy + ty) / 2] == 0;
        case 3:
        case 10:
            if (!((ay == 1 && ax == 2) || (ay == 2 && ax == 1))) return false;
            // The cell next to the piece along the long step must be empty: from (9, 1) to (7, 2)
            // dx is -2, so (8, 1) is asked.
            if (dy == 2) return board[fx][fy + 1] == 0;
            if (dy == -2) return board[fx][fy - 1] == 0;
            if (dx == 2) return board[fx + 1][fy] == 0;
            return board[fx - 1][fy] == 0;
        case 2:
        case 9:
            return (fx == tx || fy == ty) && count_between(board, fx, fy, tx, ty) == 0;
        case 4:
        case 11:
            return (fx == tx || fy == ty) &&
                   count_between(board, fx, fy, tx, ty) == (board[tx][ty] == 0 ? 0 : 1);
        case 7:
            // No step back, and none sideways on rows 0 to 4: (4, 2) to (4, 3) is refused, (5, 2)
            // to (5, 3) allowed. dx can't be negative once tx >= fx holds, so the sum permits a
            // single straight step.
            return tx >= fx && !(fx <= 4 && tx == fx) && ay + dx <= 1;
        case 14:
            return tx <= fx && !(fx >= 5 && tx == fx) && ay - dx <= 1;
        default:
            return true;
    }
}

inline bool valid(const Board& board, int fx, int fy, int tx, int ty) {
    return !same_side(board[fx][fy], board[tx][ty]) && valid_for(board[fx][fy], board, fx, fy, tx, ty);
}

inline bool on_board(int x, int y) {
    return x >= 0 && x <= 9 && y >= 0 && y <= 8;
}

/// The candidates of a piece in their order; `all`: those that it guards too.
inline std::vector<ChessSteps> related(const Board& board, int x, int y, bool all) {
    std::vector<ChessSteps> found;
    const int id = board[x][y];
    // `add` runs the full test, the facing of the kings included; `take` leaves that out. Sliding
    // pieces and pawns can therefore list a cell here that moves() drops later, while evaluate()
    // still counts it.
    const auto add = [&](int tx, int ty) {
        if (on_board(tx, ty) && (all ? valid_for(id, board, x, y, tx, ty) : valid(board, x, y, tx, ty)))
            found.push_back({tx, ty});
    };
    const auto take = [&](int tx, int ty) {
        if (on_board(tx, ty) && (all || !same_side(id, board[tx][ty]))) found.push_back({tx, ty});
    };
    const int ways[4][2] = {{0, 1}, {0, -1}, {1, 0}, {-1, 0}};
    switch (id) {
        case 1:
        case 5:
            for (int i = 0; i <= 2; ++i)
                for (int j = 3; j <= 5; ++j) add(i, j);
            break;
        case 8:
        case 12:
            for (int i = 7; i <= 9; ++i)
                for (int j = 3; j <= 5; ++j) add(i, j);
            break;
        case 6:
        case 13:
            for (const auto& [dx, dy] : {std::pair{2, 2}, {-2, 2}, {2, -2}, {-2, -2}}) add(x + dx, y + dy);
            break;
        case 3:
        case 10:
            for (const auto& [dx, dy] :
                 {std::pair{2, 1}, {-2, 1}, {2, -1}, {-2, -1}, {1, 2}, {-1, 2}, {1, -2}, {-1, -2}})
                add(x + dx, y + dy);
            break;
        case 2:
        case 9:
            for (const auto& way : ways)
                for (int i = x + way[0], j = y + way[1]; on_board(i, j); i += way[0], j += way[1]) {
                    take(i, j);
                    if (board[i][j] != 0) break;
                }
            break;
        case 4:
        case 11:
            for (const auto& way : ways) {
                bool screen = false;
                for (int i = x + way[0], j = y + way[1]; on_board(i, j); i += way[0], j += way[1]) {
                    if (!screen && board[i][j] == 0) take(i, j);
                    if (screen && board[i][j] != 0) {
                        take(i, j);
                        break;
                    }
                    // Set last, so that the screen itself isn't taken for the first piece behind
                    // it. Past it, empty cells are skipped and only the next piece is a target.
                    if (board[i][j] != 0) screen = true;
                }
            }
            break;
        case 7:
            take(x + 1, y);
            if (x >= 5) take(x, y + 1);
            if (x >= 5) take(x, y - 1);
            break;
        case 14:
            take(x - 1, y);
            if (x <= 4) take(x, y + 1);
            if (x <= 4) take(x, y - 1);
            break;
        default:
            break;
    }
    return found;
}

// Side 0 is black, 1 is red. The order, column by column and then by row, matters: run() keeps the
// earlier of two moves with equal scores.
inline Moves moves(const Board& board, int side) {
    Moves found;
    for (int y = 0; y < 9; ++y)
        for (int x = 0; x < 10; ++x)
            if (side == 0 ? is_black(board[x][y]) : is_red(board[x][y]))
                for (const ChessSteps to : related(board, x, y, false))
                    if (king_kill(board, x, y, to.x, to.y)) found.push_back({{x, y}, to});
    return found;
}

// The score is from the view of `side`: its own king missing gives -19990, the other's 19990. 0
// means that the game goes on, so the result can serve as a condition.
inline int game_over(const Board& board, int side) {
    ChessSteps cell;
    if (!find_king(board, 8, cell)) return side == 1 ? -19990 : 19990;
    if (!find_king(board, 1, cell)) return side == 0 ? -19990 : 19990;
    return 0;
}

inline int evaluate(const Board& board, int side) {
    static constexpr int base[] = {0,     10000, 900, 400, 450, 200, 200, 100,
                                   10000, 900,   400, 450, 200, 200, 100};
    static constexpr int flex[] = {0, 0, 6, 12, 6, 1, 1, 1, 0, 6, 12, 6, 1, 1, 1};
    static constexpr int red_pawn[10][9] = {{},
                                            {},
                                            {},
                                            {},
                                            {},
                                            {70, 70, 70, 70, 70, 70, 70, 70, 70},
                                            {70, 90, 110, 110, 110, 110, 110, 90, 70},
                                            {90, 90, 110, 120, 120, 120, 110, 90, 90},
                                            {90, 90, 110, 120, 120, 120, 110, 90, 90},
                                            {}};
    Board value{}, attack{}, guard{}, mobility{};
    for (int i = 0; i < 10; ++i)
        for (int j = 0; j < 9; ++j) {
            const int p = board[i][j];
            if (p == 0) continue;
            for (const auto [x, y] : related(board, i, j, true)) {
                const int t = board[x][y];
                if (t == 0) {
                    ++mobility[i][j];
                } else if (same_side(t, p)) {
                    ++guard[x][y];
                } else {
                    ++attack[x][y];
                    ++mobility[i][j];
                    // The side to move could take the king at once, so nothing else is weighed.
                    // 18888 stays below the 19990 of a king already taken.
                    if ((t == 1 && side == 1) || (t == 8 && side == 0)) return 18888;
                    if (t == 1 || t == 8) continue;
                    // Cheap attackers weigh more: id 7 (100) against id 9 (900) adds (80 + 30) /
                    // 10 = 11, and the other way round (-80 + 30) / 10 = -5, each on top of the 1
                    // above.
                    attack[x][y] += ((base[t] - base[p]) / 10 + 30) / 10;
                }
            }
        }
    int black = 0, red = 0;
    for (int i = 0; i < 10; ++i)
        for (int j = 0; j < 9; ++j) {
            const int p = board[i][j];
            if (p == 0) continue;
            int& v = value[i][j];
            v = 1 + flex[p] * mobility[i][j] + (p == 14 ? red_pawn[i][j] : p == 7 ? red_pawn[9 - i][j] : 0);
            const int half = base[p] / 16;
            v += base[p];
            if (attack[i][j] == 0) {
                if (guard[i][j] != 0) v += 5;
            } else if ((side == 0) == is_black(p)) {
                if (p == 1 || p == 8) {
                    v -= 20;
                } else {
                    // The side to move can still answer, so its attacked piece loses little: with
                    // a base of 900, half is 56, so 112 go off and 56 come back if it is guarded.
                    v -= 2 * half;
                    if (guard[i][j] != 0) v += half;
                }
            } else {
                if (p == 1 || p == 8) return 18888;
                // The other side's piece may be taken next, so it loses far more: with a base of
                // 900, 560 go off and 504 come back if it is guarded.
                v -= 10 * half;
                if (guard[i][j] != 0) v += 9 * half;
            }
            (is_black(p) ? black : red) += v;
        }
    return side == 0 ? black - red : red - black;
}

// The caller sets board and search_depth, then calls run() with a depth equal to search_depth;
// best_move is written on that ply alone. `positions` isn't reset between runs and counts repeated
// searches too.
struct Search {
    Board board;
    int search_depth;
    Move best_move;
    int positions = 0;

    int make(const Move& move) {
        const int captured = board[move.to.x][move.to.y];
        board[move.to.x][move.to.y] = board[move.from.x][move.from.y];
        board[move.from.x][move.from.y] = 0;
        return captured;
    }
    void unmake(const Move& move, int captured) {
        board[move.from.x][move.from.y] = board[move.to.x][move.to.y];
        board[move.to.x][move.to.y] = captured;
    }

    // Returns the score for the side to move, so each ply negates what the next one gives. The
    // first move gets the full window; later ones are asked with a window of one whether they beat
    // alpha, and are searched again only if they do and stay below beta.
    int run(int depth, int alpha, int beta) {
        ++positions;
        // Black moves at the root: with search_depth 3, depth 3 gives 0, depth 2 gives 1 and depth
        // 1 gives 0.
        const int side = (search_depth - depth) & 1;
        // Asked before the depth, so a king taken on the last ply counts as lost instead of being
        // evaluated.
        if (const int over = game_over(board, side)) return over;
        if (depth <= 0) return evaluate(board, side);
        const Moves list = moves(board, side);
        if (list.empty()) return -19990;
        const bool root = depth == search_depth;
        int captured = make(list[0]);
        int best = -run(depth - 1, -beta, -alpha);
        unmake(list[0], captured);
        if (root) best_move = list[0];
        for (std::size_t i = 1; i < list.size(); ++i) {
            if (best >= beta) continue;
            alpha = std::max(alpha, best);
            captured = make(list[i]);
            const int score = -run(depth - 1, -alpha - 1, -alpha);
            if (alpha < score && score < beta) {
                // The narrow search gave only a bound, so the value is searched for between it and
                // beta. The move must still stand on the board here, which is why unmake() comes
                // after both searches.
                best = -run(depth - 1, -beta, -score);
                if (root) best_move = list[i];
            } else if (score > best) {
                if (root) best_move = list[i];
                // Reached with a score of at least beta, or one above best but not above alpha:
                // with alpha 50 and best 20, a score of 30 raises best to 30 and leaves alpha at
                // 50.
                best = score;
            }
            unmake(list[i], captured);
        }
        return best;
    }
};

}  // namespace vt::chess::plain
