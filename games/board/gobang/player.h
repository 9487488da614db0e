/*
 * Declares the seats, which differ in how PlayeChess() finds a cell: a person points at it, a
 * computer asks choose(). The base class decides when to move, so a new level supplies just
 * choose() and level().
 */
#pragma once

#include "games/board/gobang/chess_board.h"
#include "games/board/gobang/search.h"

namespace vt::gobang {

/// A seat at the board. This one is a person's.
class GobangPlayer : public Component {
  public:
    ChessType chessColor = ChessType::Black;
    // Has to be set before the first frame, as on_frame() reads it.
    Ref<GobangChessBoard> board;

    void on_frame() override;
    virtual void PlayeChess();

  protected:
    void play(Cell cell);
};

/// Computers: each places its first stone in the middle.
class GobangComputer : public GobangPlayer {
  public:
    void on_started() override;
    void PlayeChess() override;

  private:
    // Asked only when a stone lies on the board; the opening move doesn't come here.
    virtual Cell choose() const = 0;
    virtual const char* level() const = 0;
};

class GobangAILevelOne : public GobangComputer {
    Cell choose() const override { return best_cell(board->grid, run_value); }
    const char* level() const override { return "AILevelOne"; }
};

class GobangAILevelTwo : public GobangComputer {
    Cell choose() const override { return best_cell(board->grid, window_value); }
    const char* level() const override { return "AILevelTwo"; }
};

class GobangAILevelThree : public GobangComputer {
    // Takes its own colour, which the other two levels don't need, as they value both alike.
    Cell choose() const override { return searched_cell(board->grid, chessColor); }
    const char* level() const override { return "AILevelThree"; }
};

}  // namespace vt::gobang
