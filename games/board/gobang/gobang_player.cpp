#include "games/board/gobang/gobang_player.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/platform/log.h"

namespace vt::gobang {
namespace {

constexpr float pause = 0.3f;  // between two moves
constexpr float half = board_cells / 2.0f;
constexpr float slip = 1;       // cells beside the board that still count
constexpr float reach = 0.75f;  // cells from a free crossing that still mean it

bool taken_away(int finger) {
    return std::any_of(Input::events().begin(), Input::events().end(), [&](const PointerInput& event) {
        return event.kind == PointerInput::Kind::cancel && event.id == finger;
    });
}

}  // namespace

void GobangPlayer::on_frame() {
    if (board->gameStart && board->turn == chessColor && board->timer > pause)
        PlayeChess();
    else if (!fingers_.empty())
        let_go();
}

void GobangPlayer::play(Cell cell) {
    if (board->PlayChess(cell)) board->timer = 0;
}

void GobangPlayer::PlayeChess() {
    for (const Pointer& touch : Input::touches()) {
        if (touch.pressed) fingers_.push_back(touch.id);
        if (!touch.released || std::erase(fingers_, touch.id) == 0 || taken_away(touch.id)) continue;
        if (const std::optional<Cell> cell = cell_at(touch.position)) {
            let_go();
            return play(*cell);
        }
    }
    const Pointer* touch = fingers_.empty() ? nullptr : Input::touch(fingers_.back());
    const std::optional<Cell> cell = touch ? cell_at(touch->position) : std::nullopt;
    if (cell)
        aim->show(*cell, chessColor, vec2(Camera::main()->to_world(touch->position)));
    else
        aim->hide();
}

void GobangPlayer::let_go() {
    fingers_.clear();
    aim->hide();
}

/// The nearest free one; none beside the board, or right on a stone.
std::optional<Cell> GobangPlayer::cell_at(vec2 screen) const {
    vec2 place(Camera::main()->to_world(screen));
    if (std::max(std::abs(place.x), std::abs(place.y)) > half + slip) return {};
    place = glm::clamp(place, vec2(-half), vec2(half));
    std::optional<Cell> nearest;
    float least = reach;
    for (const Cell cell : Cells{board_cells, board_cells}) {
        const float away = glm::distance(place, place_of(cell));
        if (away >= least || !board->grid.free(cell)) continue;
        nearest = cell;
        least = away;
    }
    return nearest;
}

void GobangComputer::on_started() {
    if (chessColor == ChessType::Watch) return;
    log_info(std::string(chessColor == ChessType::Black ? "Black" : "White") + level());
}

void GobangComputer::PlayeChess() {
    play(board->chessStack.empty() ? Cell{7, 7} : choose());
}

}  // namespace vt::gobang
