// How the pieces move. The two kings never face each other on an open column; a move may leave its own king
// attacked, and the game ends when one is captured.
#pragma once

#include <initializer_list>

#include "games/board/chess/position.h"

namespace vt::chess {

struct ChineChessRules {
    static constexpr bool IsBlack(int x) { return x >= b_jiang && x <= b_bing; }
    static constexpr bool IsRed(int x) { return x >= r_shuai && x <= r_bing; }
    static constexpr bool IsSameSide(int x, int y) {
        return (IsBlack(x) && IsBlack(y)) || (IsRed(x) && IsRed(y));
    }

    /// Whether the piece on the first cell may move to the second one.
    static bool IsValidMove(const Position& position, ChessSteps from, ChessSteps to) {
        return !IsSameSide(position.at(from), position.at(to)) &&
               IsVaild(position.at(from), position, from, to);
    }
    /// The same, whatever stands on the second cell: a piece guards others of its side.
    static bool IsVaild(int moveChessID, const Position& position, ChessSteps from, ChessSteps to);
    /// Whether the kings don't face each other after the move.
    static bool KingKill(const Position& position, ChessSteps from, ChessSteps to);
};

/// Calls `visit` for each cell that a piece reaches, whatever stands there. Among equal moves the computer
/// takes the first one: the order counts.
template <class Visit>
class Reach {
  public:
    Reach(const Position& position, ChessSteps from, const Visit& visit)
        : position_(position), from_(from), visit_(visit) {}

    void go() const {
        switch (position_.at(from_)) {
            case b_jiang:
            case r_shuai:
                return GetJiangMove();
            case b_ju:
            case r_ju:
                return GetJuMove();
            case b_ma:
            case r_ma:
                return GetMaMove();
            case b_pao:
            case r_pao:
                return GetPaoMove();
            case b_shi:
            case r_shi:
                return GetShiMove();
            case b_xiang:
            case r_xiang:
                return GetXiangMove();
            case b_bing:
                return GetBingMove(1, from_.x >= 5);
            case r_bing:
                return GetBingMove(-1, from_.x <= 4);
            default:
                break;
        }
    }

  private:
    static constexpr ChessSteps ways[] = {{0, 1}, {0, -1}, {1, 0}, {-1, 0}};

    void GetJiangMove() const { steps({{-1, 0}, {0, -1}, {0, 1}, {1, 0}}); }
    void GetShiMove() const { steps({{-1, -1}, {-1, 1}, {1, -1}, {1, 1}}); }
    void GetXiangMove() const { steps({{2, 2}, {-2, 2}, {2, -2}, {-2, -2}}); }
    void GetMaMove() const {
        steps({{2, 1}, {-2, 1}, {2, -1}, {-2, -1}, {1, 2}, {-1, 2}, {1, -2}, {-1, -2}});
    }
    void steps(std::initializer_list<ChessSteps> steps) const {
        for (const ChessSteps step : steps) {
            const ChessSteps to = from_ + step;
            if (on_board(to) && ChineChessRules::IsVaild(position_.at(from_), position_, from_, to))
                visit_(to);
        }
    }

    void GetJuMove() const {
        for (const ChessSteps way : ways) {
            const ChessSteps end = along(from_, way, true);
            if (on_board(end)) visit_(end);
        }
    }
    void GetPaoMove() const {
        for (const ChessSteps way : ways) {
            const ChessSteps screen = along(from_, way, true);
            if (!on_board(screen)) continue;
            const ChessSteps end = along(screen, way, false);
            if (on_board(end)) visit_(end);
        }
    }
    /// The first piece that way, or the first cell beyond the board. Visits the empty cells before it.
    ChessSteps along(ChessSteps cell, ChessSteps way, bool visits) const {
        for (cell = cell + way; on_board(cell) && position_.at(cell) == 0; cell = cell + way)
            if (visits) visit_(cell);
        return cell;
    }

    void GetBingMove(int forward, bool over_river) const {
        if (const ChessSteps to = from_ + ChessSteps{forward, 0}; on_board(to)) visit_(to);
        if (!over_river) return;
        for (const int aside : {1, -1})
            if (const ChessSteps to = from_ + ChessSteps{0, aside}; on_board(to)) visit_(to);
    }

    const Position& position_;
    const ChessSteps from_;
    const Visit& visit_;
};

/// The cells that a piece may move to.
template <class Visit>
void each_target(const Position& position, ChessSteps from, const Visit& visit) {
    const auto allowed = [&](ChessSteps to) {
        if (!ChineChessRules::IsSameSide(position.at(from), position.at(to)) &&
            ChineChessRules::KingKill(position, from, to))
            visit(to);
    };
    Reach(position, from, allowed).go();
}

}  // namespace vt::chess
