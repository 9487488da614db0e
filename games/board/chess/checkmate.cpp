/*
 * Judges the position after a move. A missing king ends the game; otherwise the board is scanned
 * for pieces that could move onto the other side's king, and each one found brings a warning. The
 * outcome reaches the caller through gameManager.gameOver, which move_selected reads before it
 * lets the computer reply.
 */
#include "games/board/chess/checkmate.h"

#include "games/board/chess/game_manager.h"

namespace vt::chess {
namespace {

/// What is said when that piece attacks the other king; none for those that aren't asked.
const char* check_words(int id) {
    switch (id) {
        case b_ju:
            return "帅被車将军了";
        case b_ma:
            return "帅被马将军了";
        case b_pao:
            return "帅被炮将军了";
        case b_bing:
            return "帅被卒将军了";
        case r_ju:
            return "将被車将军了";
        case r_ma:
            return "将被马将军了";
        case r_pao:
            return "将被炮将军了";
        case r_bing:
            return "将被兵将军了";
        default:
            return nullptr;
    }
}

}  // namespace

void ChineChessCheckmate::JudgeIfCheckmate() {
    const Position& board = gameManager.chessBoard;
    // Comes before the scan, which asks for the kings' cells.
    if (!board.has_king(black)) return win(red);
    if (!board.has_king(red)) return win(black);
    for (int x = 0; x < rows; ++x)
        for (int y = 0; y < columns; ++y) {
            const int id = board.at({x, y});
            const char* words = check_words(id);
            // Pieces of both colours are asked, so a move that uncovers the mover's own king is
            // reported too. An empty cell, id 0, has no words and is passed over.
            const ChessSteps king = board.king(ChineChessRules::IsRed(id) ? black : red);
            if (!words || !ChineChessRules::IsValidMove(board, {x, y}, king)) continue;
            gameManager.audio->PlaySound(ChineChessAudioSouceManager::check);
            gameManager.uiManager->ShowTip(words, true);
            gameManager.movingOfChess->refuse(king);
        }
}

void ChineChessCheckmate::win(int side) {
    // The computer plays black, so a black win in a one-person game is the player's loss and
    // sounds different.
    const bool computer = side == black && gameManager.chessPeople == 1;
    gameManager.gameOver = true;
    gameManager.uiManager->ShowTip(side == red ? "红色棋子胜利" : "黑色棋子胜利", true);
    gameManager.uiManager->tip->set_turn(side);  // the winner stands out
    gameManager.audio->PlaySound(computer ? ChineChessAudioSouceManager::computer_won
                                          : ChineChessAudioSouceManager::game_end);
}

}  // namespace vt::chess
