#pragma once

#include "games/common/gesture.h"
#include "games/level_packs/line_puzzle_game/game_grid.h"

namespace vt::line_puzzle_game {

/// In the very first level a hand goes from dot to dot, until the player has joined two.
class FirstLine : public Component {
  public:
    Ref<LinePuzzleGame_GameGrid> grid;

    void on_frame() override;

  private:
    bool is_needed() const;
    void show();

    HelpingHand hand_;
};

}  // namespace vt::line_puzzle_game
