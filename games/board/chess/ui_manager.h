#pragma once

#include "games/board/common/beside_board.h"

namespace vt::chess {

class ChineChessGameManager;

/// The menu with its modes and levels, and what is read and pressed during a game.
class ChineChessUIManager : public Component {
  public:
    Ref<ChineChessGameManager> gameManager;
    Ref<Object> menu;
    Ref<Object> modes;   // on the menu
    Ref<Object> levels;  // in their place, once the computer was chosen
    Ref<Object> game;    // board, tip and buttons
    Ref<TurnTip> tip;

    void on_started() override;

    void StandaloneMode();
    void PVEMode();
    void PVPMode();
    void LevelOption(int Level);
    void UnDo();
    /// Everything starts afresh, with the menu.
    void Replay();
    void ReturnToMain();

    void ShowTip(std::string_view str, bool golden = false);

  private:
    void LoadGame();
};

}  // namespace vt::chess
