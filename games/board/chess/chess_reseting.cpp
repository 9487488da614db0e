/*
 * Keeps the moves as a stack and undoes them from the top, in the position and on the screen
 * alike. The order matters, because an entry fits only the position that its own move left behind.
 */
#include "games/board/chess/chess_reseting.h"

#include "games/board/chess/game_manager.h"

namespace vt::chess {

void ChineChessChessReseting::AddChess(const Move& move, int chessTwoID, Object* chessTwo) {
    chessSteps.push_back({move, chessTwoID, chessTwo});
}

void ChineChessChessReseting::take_back(bool slides) {
    const Chess& last = chessSteps.back();
    gameManager.chessBoard.UnMakeMove(last.move, last.chessTwoID);
    gameManager.movingOfChess->take_back(last.move, last.chessTwo.get(), slides);
    chessSteps.pop_back();
}

void ChineChessChessReseting::ResetChess() {
    const bool computer = gameManager.chessPeople == 1;
    gameManager.movingOfChess->hide_markers();
    // Against the computer at least two moves must be logged, the player's and the reply.
    if (chessSteps.size() < (computer ? 2 : 1)) return;
    // After a move that ended the game there is no reply to take back.
    const bool replied =
        computer && ChineChessRules::IsBlack(gameManager.chessBoard.at(chessSteps.back().move.to));
    take_back(true);
    // The reply was on top, so the player's own move comes off second.
    if (replied) take_back(true);
    gameManager.go_on_after_undo();
}

void ChineChessChessReseting::clear() {
    while (!chessSteps.empty()) take_back(false);
}

}  // namespace vt::chess
