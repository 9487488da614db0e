#pragma once

#include <optional>

#include "engine/input/input.h"
#include "games/board/gobang/gobang_aim.h"
#include "games/board/gobang/gobang_chess_board.h"
#include "games/board/gobang/gobang_search.h"

namespace vt::gobang {

/// A seat at the board. This one is a person's, who places stones with any finger: where it is lifted, so
/// that it can slide to the right cell first.
class GobangPlayer : public Component {
  public:
    ChessType chessColor = ChessType::Black;
    Ref<GobangChessBoard> board;
    Ref<GobangAim> aim;

    void on_frame() override;
    virtual void PlayeChess();

  protected:
    void play(Cell cell);

  private:
    std::optional<Cell> cell_at(const Pointer& touch) const;
    void get_ready();
    void let_go();

    std::vector<int> fingers_;  // that were put down in this turn
};

/// Computers: each places its first stone in the middle.
class GobangComputer : public GobangPlayer {
  public:
    void on_started() override;
    void PlayeChess() override;

  private:
    /// None while it still thinks.
    virtual std::optional<Cell> choose() = 0;
    virtual const char* level() const = 0;
};

class GobangAILevelOne : public GobangComputer {
    std::optional<Cell> choose() override { return best_cell(board->grid, run_value); }
    const char* level() const override { return "AILevelOne"; }
};

class GobangAILevelTwo : public GobangComputer {
    std::optional<Cell> choose() override { return best_cell(board->grid, window_value); }
    const char* level() const override { return "AILevelTwo"; }
};

class GobangAILevelThree : public GobangComputer {
    std::optional<Cell> choose() override;
    const char* level() const override { return "AILevelThree"; }
    std::optional<GobangSearch> search_;
};

}  // namespace vt::gobang
