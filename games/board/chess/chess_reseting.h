#pragma once

#include <vector>

#include "engine/scene/object.h"
#include "games/board/chess/position.h"

namespace vt::chess {

class ChineChessGameManager;

/// All moves of a game, and how they are taken back.
class ChineChessChessReseting {
  public:
    explicit ChineChessChessReseting(ChineChessGameManager& manager) : gameManager(manager) {}

    void AddChess(const Move& move, int chessTwoID, Object* chessTwo);
    /// Undo: the own last move, and the computer's reply with it.
    void ResetChess();
    /// Back to the start, at once.
    void clear();

  private:
    struct Chess {
        Move move;
        int chessTwoID;  // what it captured; 0: nothing
        Ref<Object> chessTwo;
    };
    void take_back(bool slides);

    ChineChessGameManager& gameManager;
    std::vector<Chess> chessSteps;
};

}  // namespace vt::chess
