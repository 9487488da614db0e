/*
 * Runs the turns of a game. A press selects an own piece or moves the selected one; HaveAGoodMove
 * then brings the position, the sound, the pieces on the screen and the undo log along together,
 * and the checkmate test follows. Against the computer, black's reply comes from Robot, a sequence
 * spread over frames, and the thinking flag locks out presses and undo until it has moved.
 * ResetGame builds the grid only once, so between games Replay has to bring the pieces back.
 */
#include "games/board/chess/game_manager.h"

#include "engine/scene/time.h"

namespace vt::chess {
namespace {

/// A number, not a time: so a game runs the same on every device, and the pattern moves evenly on all.
constexpr int positions_a_frame = 2000;

}  // namespace

void ChineChessGameManager::on_created() {
    movingOfChess->clicked = [this](ChessSteps cell) { GridOrChessBehavior(cell); };
}

void ChineChessGameManager::ResetGame() {
    gameOver = false;
    if (!std::exchange(hasLoad, true)) movingOfChess->InitGrid(chessBoard);
    movingOfChess->enter();
    begin_turn(true, "红方走");
}

void ChineChessGameManager::Replay() {
    // Stopped first, or the search could finish later and move a piece on the board that was put
    // back.
    stop("Robot");
    thinking = false;
    gameOver = true;
    selected.reset();
    movingOfChess->hide_markers();
    movingOfChess->hide_targets();
    chessReseting.clear();
}

void ChineChessGameManager::UnDo() {
    if (!thinking) chessReseting.ResetChess();
}

void ChineChessGameManager::go_on_after_undo() {
    // Against the computer an undo always ends at red's turn; between two people it hands the turn
    // to the other side.
    const bool red_moves = chessPeople == 1 || !chessMove;
    gameOver = false;
    begin_turn(red_moves, red_moves ? "红方走" : "黑方走");
    if (selected && !is_own(*selected)) selected.reset();  // that piece stands elsewhere again
    // An attack that stood before the undone moves stands again.
    if (chessPeople == 1) checkmate.JudgeIfCheckmate();
}

void ChineChessGameManager::begin_turn(bool red_moves, std::string_view tip) {
    chessMove = red_moves;
    uiManager->ShowTip(tip);
    uiManager->tip->set_turn(red_moves ? red : black);
}

bool ChineChessGameManager::is_own(ChessSteps cell) const {
    const int id = chessBoard.at(cell);
    return chessMove ? ChineChessRules::IsRed(id) : ChineChessRules::IsBlack(id);
}

void ChineChessGameManager::GridOrChessBehavior(ChessSteps cell) {
    if (gameOver || thinking) return;
    movingOfChess->hide_targets();
    if (is_own(cell)) {
        selected = cell;
        movingOfChess->ClickChess(chessBoard, cell);
    } else if (selected && ChineChessRules::IsValidMove(chessBoard, *selected, cell)) {
        move_selected(cell);
    } else if (selected) {
        movingOfChess->refuse(*selected);
    }
}

void ChineChessGameManager::move_selected(ChessSteps cell) {
    // Read before the move, which fills that cell.
    const bool captures = chessBoard.at(cell) != 0;
    // The selection is emptied as it is read, so the next turn starts without one.
    HaveAGoodMove({*std::exchange(selected, std::nullopt), cell});
    begin_turn(!chessMove, !chessMove ? "红方走" : captures ? "黑色走" : "黑方走");
    checkmate.JudgeIfCheckmate();
    if (gameOver || chessMove || chessPeople != 1) return;
    thinking = true;
    run(Robot(), "Robot");
}

void ChineChessGameManager::HaveAGoodMove(const Move& move) {
    const int captured = chessBoard.MakeMove(move);
    audio->PlaySound(captured ? ChineChessAudioSouceManager::capture : ChineChessAudioSouceManager::move);
    Object* piece = nullptr;
    if (captured)
        piece = &movingOfChess->IsEat(move);
    else
        movingOfChess->IsMove(move);
    chessReseting.AddChess(move, captured, piece);
}

Sequence ChineChessGameManager::Robot() {
    uiManager->ShowTip("对方正在思考");
    co_await seconds(0.2);
    // While the time scale is 0 the loop below only waits, so the search rests too; otherwise it
    // gets a share of 2000 positions each frame until think reports that it is done.
    searchEngine.SearchAGoodMove(chessBoard, currentLevel);
    while (Time::scale() == 0 || !searchEngine.think(positions_a_frame)) co_await next_frame();
    RobortMove();
}

void ChineChessGameManager::RobortMove() {
    thinking = false;
    // Without a move found, the turn simply goes back to red.
    if (searchEngine.best()) HaveAGoodMove(*searchEngine.best());
    begin_turn(true, "红方走");
    checkmate.JudgeIfCheckmate();
}

}  // namespace vt::chess
