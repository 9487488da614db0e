#pragma once

#include <optional>

#include "games/board/chess/audio.h"
#include "games/board/chess/checkmate.h"
#include "games/board/chess/chess_reseting.h"
#include "games/board/chess/moving_of_chess.h"
#include "games/board/chess/search_engine.h"
#include "games/board/chess/ui_manager.h"

namespace vt::chess {

/// Runs a game: turns, presses on the board, and the computer's replies.
class ChineChessGameManager : public Component {
  public:
    int chessPeople = 1;   // 1: red against the computer; 2: two people
    int currentLevel = 1;  // how many half-moves the computer looks ahead
    Position chessBoard;
    bool gameOver = true;  // the board hears no presses
    Ref<ChineChessMovingOfChess> movingOfChess;
    Ref<ChineChessUIManager> uiManager;
    Ref<ChineChessAudioSouceManager> audio;

    void on_created() override;

    /// Begins a game; the pieces stand at their start.
    void ResetGame();
    /// Ends the game and puts all pieces back.
    void Replay();
    /// Not while the computer thinks.
    void UnDo();
    void go_on_after_undo();

  private:
    bool is_own(ChessSteps cell) const;  // of whose turn it is
    void GridOrChessBehavior(ChessSteps cell);
    void begin_turn(bool red_moves, std::string_view tip);
    void move_selected(ChessSteps cell);
    void HaveAGoodMove(const Move& move);
    Sequence Robot();
    void RobortMove();

    bool hasLoad = false;
    bool chessMove = true;  // red is to move
    bool thinking = false;
    std::optional<ChessSteps> selected;  // a piece of whose turn it is
    ChineChessSearchEngine searchEngine;
    ChineChessCheckmate checkmate{*this};
    ChineChessChessReseting chessReseting{*this};
};

}  // namespace vt::chess
