#pragma once

#include "games/board/chinese_chess/chinese_chess_position.h"

namespace vt::chinese_chess {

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

}  // namespace vt::chinese_chess
