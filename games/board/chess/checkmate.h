#pragma once

#include "games/board/chess/position.h"

namespace vt::chess {

class ChineChessGameManager;

/// Says after each move whether a king is attacked, and ends the game when one is gone.
class ChineChessCheckmate {
  public:
    explicit ChineChessCheckmate(ChineChessGameManager& manager) : gameManager(manager) {}

    void JudgeIfCheckmate();

  private:
    void win(int side);
    ChineChessGameManager& gameManager;
};

}  // namespace vt::chess
