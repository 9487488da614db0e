// The computer's player: looks a fixed number of half-moves ahead and takes the best move for black.
#pragma once

#include <optional>
#include <vector>

#include "games/board/chess/rules.h"

namespace vt::chess {

/// All moves of a side, in the order in which the search tries them.
void CreatePossibleMove(const Position& position, int side, std::vector<Move>& moves);

/// Searches in portions, on a copy of the position, and keeps its place in between on a stack of its own: so
/// it never holds up a frame, and can be dropped at any moment. How it is cut up doesn't change its choice.
class ChineChessSearchEngine {
  public:
    /// Begins a search for black's best move, `level` half-moves deep.
    void SearchAGoodMove(const Position& position, int level);
    /// Looks at so many positions more; true when the search has ended.
    bool think(int positions);
    /// The best move once it has ended; none when black can't move at all.
    const std::optional<Move>& best() const { return bestStep; }

    /// What the position is worth to the side to move.
    static int Eveluate(const Position& position, int side);
    /// Not 0 when a king is missing: what that is worth to the side to move.
    static int IsGameOver(const Position& position, int side);

  private:
    /// A position on the way down, and the move that is being tried there.
    struct Ply {
        int alpha;
        int beta;
        int low;  // the window in which the move is searched
        int high;
        std::size_t move = 0;
        int captured = 0;
        int best = 0;
        enum { first, probe, again } search = first;
    };

    void PrincipalVariation(int depth, int alpha, int beta);
    void take(int score);
    void go_on(Ply& ply);
    int depth() const { return searchDepth - static_cast<int>(plies_.size()); }
    int side() const { return static_cast<int>(plies_.size()) & 1; }
    /// The moves of the ply that is being searched.
    std::vector<Move>& moves() { return moveList[plies_.size() - 1]; }

    int searchDepth = 0;
    Position unrealBoard;
    std::vector<Ply> plies_;
    std::vector<std::vector<Move>> moveList;  // by ply; kept, so that a search needs no new memory
    std::optional<int> value_;                // of the position looked at last; none: its moves come first
    std::optional<Move> bestStep;
};

}  // namespace vt::chess
