/*
 * Carries a game from a press to a finished move. The press is first mapped to the cell it meant;
 * that cell then selects a piece, completes a move or is refused. HaveAGoodMove changes the board,
 * records the move for undo, passes the turn and looks for an end. Against the computer, a
 * coroutine then searches over several frames and makes its answer through the same method.
 * Meanwhile presses are ignored, and an undo waits for that answer.
 */
#include "games/board/chinese_chess/chinese_chess_game_manager.h"

#include "engine/scene/time.h"

namespace vt::chinese_chess {
namespace {

/// A number, not a time: so a game runs the same on every device, and the pattern moves evenly on all.
constexpr int positions_a_frame = 2000;

constexpr float reach = 0.8f;  // cells by which a finger may miss a crossing

}  // namespace

void ChineChessGameManager::on_created() {
    movingOfChess->clicked = [this](ChessSteps cell, vec2 point) { GridOrChessBehavior(meant(cell, point)); };
}

void ChineChessGameManager::ResetGame() {
    chessMove = true;
    gameOver = false;
    // The exchange sets hasLoad, so a later call skips InitGrid.
    if (!std::exchange(hasLoad, true)) movingOfChess->InitGrid(chessBoard);
    movingOfChess->enter();
    uiManager->ShowTip("红方走");
    uiManager->show_turn(red);
    uiManager->hide_result();
    show_state();
}

void ChineChessGameManager::Replay() {
    // A stopped coroutine no longer reaches RobortMove, which would clear these flags. If thinking
    // stayed true, the next game would ignore its presses.
    stop("Robot");
    thinking = undo_waits = false;
    gameOver = true;
    if (!hasLoad) return;
    clear_selection();
    chessReseting.clear();
}

void ChineChessGameManager::UnDo() {
    if (thinking)
        undo_waits = true;
    else
        chessReseting.ResetChess();
}

void ChineChessGameManager::clear_selection() {
    selected.reset();
    movingOfChess->hide_markers();
}

void ChineChessGameManager::go_on_after_undo(bool red_moves) {
    chessMove = red_moves;
    gameOver = false;
    uiManager->ShowTip(red_moves ? "红方走" : "黑方走");
    uiManager->show_turn(mover());
    uiManager->hide_result();
    show_state();
    if (chessPeople == 1) checkmate.JudgeIfCheckmate();
}

bool ChineChessGameManager::is_own(ChessSteps cell) const {
    const int id = chessBoard.at(cell);
    return chessMove ? ChineChessRules::IsRed(id) : ChineChessRules::IsBlack(id);
}

/// A finger that falls beside a cell where it can do something means that one: where the selected piece may
/// go, or else a piece of whose turn it is.
ChessSteps ChineChessGameManager::meant(ChessSteps pressed, vec2 point) const {
    const auto useful = [&](ChessSteps cell) {
        return selected ? ChineChessRules::IsValidMove(chessBoard, *selected, cell) : is_own(cell);
    };
    // An own piece under the finger comes first even while another is selected, so the selection
    // can change instead of the press being drawn to a target nearby.
    if (is_own(pressed) || useful(pressed)) return pressed;
    ChessSteps nearest = pressed;
    // The limit shrinks with each hit: of useful cells 0.7 and 0.5 away, the second is taken. If
    // none is nearer than 0.8, the pressed cell itself is returned.
    float least = reach;
    for (ChessSteps cell; cell.x < rows; ++cell.x)
        for (cell.y = 0; cell.y < columns; ++cell.y) {
            const float away = movingOfChess->distance(point, cell);
            if (away >= least || !useful(cell)) continue;
            nearest = cell;
            least = away;
        }
    return nearest;
}

void ChineChessGameManager::GridOrChessBehavior(ChessSteps cell) {
    if (gameOver || thinking) return;
    if (is_own(cell)) {
        movingOfChess->hide_targets();
        selected = cell;
        movingOfChess->ClickChess(chessBoard, cell);
    } else if (selected && ChineChessRules::IsValidMove(chessBoard, *selected, cell)) {
        HaveAGoodMove({*selected, cell});
        // HaveAGoodMove has already passed the turn, so a false chessMove means that black, the
        // computer's side, is next.
        if (gameOver || chessMove || chessPeople != 1) return;
        thinking = true;
        run(Robot(), "Robot");
    } else {
        movingOfChess->refuse(selected.value_or(cell));
        if (selected && !ChineChessRules::KingKill(chessBoard, *selected, cell))
            uiManager->explain("将和帅不能照面");
    }
}

void ChineChessGameManager::HaveAGoodMove(const Move& move) {
    selected.reset();
    const int captured = chessBoard.MakeMove(move);
    audio->PlaySound(captured ? ChineChessAudioSouceManager::capture : ChineChessAudioSouceManager::move);
    Object* piece = nullptr;
    if (captured)
        piece = &movingOfChess->IsEat(move);
    else
        movingOfChess->IsMove(move);
    // Has to come before show_state, which reads the captured pieces and whether undo is possible
    // from this list.
    chessReseting.AddChess(move, captured, piece);
    chessMove = !chessMove;
    uiManager->ShowTip(chessMove ? "红方走" : captured ? "黑色走" : "黑方走");
    uiManager->show_turn(mover());
    show_state();
    checkmate.JudgeIfCheckmate();
    if (!gameOver) checkmate.judge_if_stuck(mover());
}

void ChineChessGameManager::show_state() {
    uiManager->show_captured(chessReseting.captured());
    uiManager->allow_undo(chessReseting.count() > 0);
}

Sequence ChineChessGameManager::Robot() {
    uiManager->ShowTip("对方正在思考");
    co_await seconds(0.2);
    // Only sets up the search; the loop below then works in portions, one a frame, until think
    // returns true. At time scale 0 think is not called, so the search rests too.
    searchEngine.SearchAGoodMove(chessBoard, currentLevel);
    while (Time::scale() == 0 || !searchEngine.think(positions_a_frame)) co_await next_frame();
    RobortMove();
}

void ChineChessGameManager::RobortMove() {
    // Must be cleared before UnDo is called below, which would otherwise just set undo_waits
    // again.
    thinking = false;
    if (searchEngine.best()) HaveAGoodMove(*searchEngine.best());
    if (std::exchange(undo_waits, false)) UnDo();
}

}  // namespace vt::chinese_chess
