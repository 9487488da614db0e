/*
 * Lets a seat move when the game runs, the turn is its colour and the pause is over: on_frame()
 * then calls the virtual PlayeChess(), which ends in play().
 */
#include "games/board/gobang/player.h"

#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/platform/log.h"

namespace vt::gobang {
namespace {

constexpr float pause = 0.3f;  // between two moves
constexpr float half = board_cells / 2.0f;

}  // namespace

void GobangPlayer::on_frame() {
    if (board->gameStart && board->turn == chessColor && board->timer > pause) PlayeChess();
}

void GobangPlayer::play(Cell cell) {
    if (board->PlayChess(cell)) board->timer = 0;
}

void GobangPlayer::PlayeChess() {
    if (!Input::pointer().pressed) return;
    const vec3 place = Camera::main()->to_world(Input::pointer().position);
    // The board is centred on the origin and a cell is one unit wide: 0 becomes 7.5 and so cell 7.
    const Cell cell{static_cast<int>(place.x + half), static_cast<int>(place.y + half)};
    if (on_board(cell)) play(cell);
}

void GobangComputer::on_started() {
    if (chessColor == ChessType::Watch) return;
    log_info(std::string(chessColor == ChessType::Black ? "Black" : "White") + level());
}

void GobangComputer::PlayeChess() {
    play(board->chessStack.empty() ? Cell{7, 7} : choose());
}

}  // namespace vt::gobang
