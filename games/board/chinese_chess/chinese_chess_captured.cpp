/*
 * Draws the captured pieces as two rows of small pictures on a plate that is hidden while there
 * are none. The caller hands over the complete list each time, and both rows are rebuilt if it
 * differs, once sorted, from the last one.
 */
#include "games/board/chinese_chess/chinese_chess_captured.h"

#include <algorithm>

#include "games/board/chinese_chess/chinese_chess_moving_of_chess.h"
#include "games/board/chinese_chess/chinese_chess_rules.h"

namespace vt::chinese_chess {
namespace {

constexpr float width = 600, height = 190, margin = 20;
constexpr float side = 78;

}  // namespace

void CapturedPieces::show(const std::vector<int>& pieces) {
    std::vector<int> sorted = pieces;
    std::sort(sorted.begin(), sorted.end());
    if (sorted == shown_) return;
    const bool more = sorted.size() > shown_.size();
    shown_ = sorted;
    object().set_active(!sorted.empty());
    // This needs every black id to be lower than every red one: the first red id then parts the
    // sorted list in two. Without red pieces it is the end, and the red row stays empty.
    const auto first_red = std::find_if(sorted.begin(), sorted.end(), ChineChessRules::IsRed);
    show_row(*rows[black], {sorted.begin(), first_red});
    show_row(*rows[red], {first_red, sorted.end()});
    if (more) ui::pop_up(object());
}

/// Side by side; overlapping once they are many.
void CapturedPieces::show_row(Object& row, const std::vector<int>& pieces) {
    for (const auto& shown : row.children()) destroy(*shown);
    const float room = width - 2 * margin - side;
    // The room is 600 - 40 - 78 = 482 units: six pieces stand 82 apart, eight only 482 / 7 = 68.9,
    // so they overlap. The inner max avoids a division by zero for a single piece.
    const float step = std::min(side + 4, room / std::max(static_cast<float>(pieces.size()) - 1, 1.0f));
    float place = 0;
    for (const int id : pieces) {
        ui::image(row, "Piece", piece_picture(id)).size(side, side).at(ui::Corner::left, {place, 0});
        place += step;
    }
}

CapturedPieces& add_captured_pieces(Object& parent) {
    auto ground = ui::plate(parent, "Captured").size(width, height).at(ui::Corner::bottom).hidden();
    ground->radius = 50;
    CapturedPieces& captured = ground.object().add<CapturedPieces>();
    for (const int each : {black, red})
        captured.rows[each] =
            ui::box(ground, each == black ? "Black" : "Red")
                .size(width - 2 * margin, side)
                .at(each == black ? ui::Corner::top : ui::Corner::bottom, {0, each == black ? -12.0f : 12.0f})
                .object();
    return captured;
}

}  // namespace vt::chinese_chess
