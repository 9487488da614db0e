#pragma once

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

    Ref<Object> hand_;
    float idle_ = 0;  // seconds without a finger
};

}  // namespace vt::line_puzzle_game
