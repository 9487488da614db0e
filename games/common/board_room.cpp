/*
 * Fits a board into its parent each frame, but works only when either size has changed.
 */
#include "games/common/board_room.h"

#include <algorithm>
#include <cmath>

namespace vt {

void BoardRoom::fit() {
    const vec2 canvas = object().parent()->need<Rect>().size();
    Rect& board = need<Rect>();
    if (canvas == canvas_ && board.size() == board_) return;
    canvas_ = canvas;
    board_ = board.size();
    const vec2 room = canvas - vec2(0, bar) - 2 * margin;
    // The scale at which the board's area is that share of the canvas; the smallest of four limits
    // wins.
    const float covering = std::sqrt(share * canvas.x * canvas.y / (board.size().x * board.size().y));
    transform().set_local_scale(
        std::min({room.x / board.size().x, room.y / board.size().y, largest, covering}));
    // Half the bar downwards is the middle of what it leaves.
    board.set_position({0, -bar / 2});
}

}  // namespace vt
