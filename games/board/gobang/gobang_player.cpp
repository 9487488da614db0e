#include "games/board/gobang/gobang_player.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/millimetres.h"
#include "engine/input/input.h"
#include "engine/platform/log.h"

namespace vt::gobang {
namespace {

constexpr float pause = 0.3f;  // between two moves
constexpr int parts_a_frame = 3;
constexpr float board_edge = board_cells / 2.0f;
constexpr float slip = 1;      // cells beside the board that still count
constexpr float reach = 0.9f;  // cells from a free crossing that can still mean it
constexpr float miss = 2;      // millimetres by which fingers miss
constexpr float slide = 2;     // millimetres from the press that are no trembling

bool taken_away(int finger) {
    return std::any_of(Input::events().begin(), Input::events().end(), [&](const PointerInput& event) {
        return event.kind == PointerInput::Kind::cancel && event.id == finger;
    });
}

}  // namespace

void GobangPlayer::on_frame() {
    const bool own_turn = board->gameStart && board->turn == chessColor;
    if (own_turn && board->timer > pause) return PlayeChess();
    if (!own_turn && !fingers_.empty()) let_go();
    if (own_turn) get_ready();
}

/// A finger that comes in the pause counts when it is lifted after it.
void GobangPlayer::get_ready() {
    for (const Pointer& touch : Input::touches()) {
        if (touch.pressed) fingers_.push_back(touch.id);
        if (touch.released) std::erase(fingers_, touch.id);
    }
}

void GobangPlayer::play(Cell cell) {
    if (board->PlayChess(cell)) board->timer = 0;
}

void GobangPlayer::PlayeChess() {
    for (const Pointer& touch : Input::touches()) {
        if (touch.pressed) fingers_.push_back(touch.id);
        if (!touch.released || std::erase(fingers_, touch.id) == 0 || taken_away(touch.id)) continue;
        if (const std::optional<Cell> cell = cell_at(touch)) {
            let_go();
            return play(*cell);
        }
    }
    const Pointer* touch = fingers_.empty() ? nullptr : Input::touch(fingers_.back());
    const std::optional<Cell> cell = touch ? cell_at(*touch) : std::nullopt;
    if (cell)
        aim->show(*cell, chessColor, vec2(Camera::main()->to_world(touch->position)));
    else
        aim->hide();
}

void GobangPlayer::let_go() {
    fingers_.clear();
    aim->hide();
}

/// The free cell that the finger means; none beside the board, or right on a stone. A tap is blurred: of
/// cells that it may mean alike, it is the one that matters more. One that slid there means the nearest.
std::optional<Cell> GobangPlayer::cell_at(const Pointer& touch) const {
    vec2 place(Camera::main()->to_world(touch.position));
    if (std::max(std::abs(place.x), std::abs(place.y)) > board_edge + slip) return {};
    place = glm::clamp(place, vec2(-board_edge), vec2(board_edge));
    const bool slid = glm::distance(touch.position, touch.press_position) > slide * pixels_a_millimetre();
    const float blur = world_length(miss);
    std::optional<Cell> meant;
    double highest = 0;
    for (const Cell cell : Cells{board_cells, board_cells}) {
        const float away = glm::distance(place, place_of(cell)) / blur;
        if (away * blur >= reach || !board->grid.free(cell)) continue;
        const double value = slid ? 0 : std::min(cell_value(board->grid, cell, window_value), 1e6);
        const double chance = 0.2 * std::log1p(value / 100) - away * away / 2;
        if (meant && chance <= highest) continue;
        meant = cell;
        highest = chance;
    }
    return meant;
}

void GobangComputer::on_started() {
    if (chessColor == ChessType::Watch) return;
    log_info(std::string(chessColor == ChessType::Black ? "Black" : "White") + level());
}

void GobangComputer::PlayeChess() {
    if (board->chessStack.empty()) return play({7, 7});
    if (const std::optional<Cell> cell = choose()) play(*cell);
}

std::optional<Cell> GobangAILevelThree::choose() {
    if (!search_ || search_->grid() != board->grid) search_.emplace(board->grid, chessColor);
    for (int part = 0; part < parts_a_frame; ++part)
        if (search_->think()) return search_->best();
    return {};
}

}  // namespace vt::gobang
