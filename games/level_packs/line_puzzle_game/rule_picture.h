#pragma once

#include "games/level_packs/line_puzzle_game/board_view.h"

namespace vt::line_puzzle_game {

/// A small board that a hand solves again and again: what the game is about.
class RulePicture : public Component {
  public:
    Ref<BoardView> view;
    Ref<Rect> hand;  // its pivot is the fingertip

    void on_started() override;

  private:
    Sequence solve();
    Sequence draw(const CellPositions& line);

    std::optional<LinePuzzleGame_LevelData> level_;
    LevelSaveData saved_;
    std::optional<Board> board_;
};

}  // namespace vt::line_puzzle_game
