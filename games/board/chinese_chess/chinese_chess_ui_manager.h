#pragma once

#include "games/board/chinese_chess/chinese_chess_captured.h"
#include "games/board/common/beside_board.h"

namespace vt::chinese_chess {

class ChineChessGameManager;

/// The menu with its modes and levels, and what is read and pressed during a game.
class ChineChessUIManager : public Component {
  public:
    Ref<ChineChessGameManager> gameManager;
    Ref<Object> canvas;
    Ref<Object> menu;
    Ref<Object> modes;   // on the menu
    Ref<Object> levels;  // in their place, once the computer was chosen
    Ref<Object> game;    // board, tip and buttons
    Ref<TurnTip> tip;
    Ref<Button> undo;
    Ref<BoardResult> result;
    Ref<CapturedPieces> captured;

    void on_started() override;

    void StandaloneMode();
    void PVEMode();
    void PVPMode();
    void LevelOption(int Level);
    void choose_mode();
    void UnDo();
    /// The same game anew.
    void Replay();
    void ReturnToMain();

    void ShowTip(std::string_view str, TurnTip::Tone tone = TurnTip::Tone::turn);
    void show_turn(std::optional<int> side);
    void explain(std::string_view why_not);
    void celebrate();
    void show_result(int winner);
    void hide_result();
    void show_captured(const std::vector<int>& pieces);
    void allow_undo(bool possible);
    /// From the result to other opponents.
    void choose_anew();

  private:
    void LoadGame();
};

}  // namespace vt::chinese_chess
