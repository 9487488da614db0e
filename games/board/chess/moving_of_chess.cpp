/*
 * Shows the board and animates its pieces. Each cell is a transparent image that takes the press,
 * and a piece is a child of the cell it stands on, so the scene tree records where the pieces are
 * and piece_on reads it from there. InitGrid must run before the rest, and a change in the
 * position has to be followed here by IsMove, IsEat or take_back, or the two drift apart. Captured
 * pieces are kept in eatChessPool instead of being destroyed, which lets an undo bring them back.
 */
#include "games/board/chess/moving_of_chess.h"

#include <cmath>

#include "engine/motion/tween.h"
#include "games/board/chess/rules.h"
#include "hub/game.h"

namespace vt::chess {
namespace {

constexpr float piece_side = 44;
// The scale at rest, to which the animations return: a piece shows at 44 * 1.5 = 66 units.
constexpr float piece_scale = 1.5f;
constexpr float move_seconds = 0.24f;

const char* name_of(int id) {
    static constexpr const char* names[] = {"b_jiang", "b_ju", "b_ma", "b_pao", "b_shi", "b_xiang", "b_bing",
                                            "r_shuai", "r_ju", "r_ma", "r_pao", "r_shi", "r_xiang", "r_bing"};
    // Ids begin at 1, so 1 is b_jiang and 14 is r_bing; 0, the empty cell, must not come here.
    return names[id - 1];
}

std::shared_ptr<const Picture> piece_picture(int id) {
    // Pads the id to two digits: 100 + 3 is "103", and without its first character "03".
    return hub::picture("chess", "piece_" + std::to_string(100 + id).substr(1));
}

}  // namespace

void ChineChessMovingOfChess::InitGrid(const Position& position) {
    for (int x = 0; x < rows; ++x)
        for (int y = 0; y < columns; ++y) {
            const ChessSteps cell{x, y};
            // Rows run down and columns to the right: cell {2, 3} lies three widths across and two
            // heights down.
            Object& made = ui::image(*boardGo, "Item[" + std::to_string(x) + "," + std::to_string(y) + "]")
                               .size(gridWidth, gridHeight)
                               .at(ui::Corner::centre,
                                   {gridWidth * static_cast<float>(y), -gridHeight * static_cast<float>(x)})
                               .with([](Image& image) { image.tint = Color::clear; });
            made.add<ChineChessChessOrGrid>().ClickCheck = [this, cell] { clicked(cell); };
            boardGrid[x][y] = made;
            if (const int id = position.at(cell)) CreateChess(made, id);
        }
}

void ChineChessMovingOfChess::CreateChess(Object& cell, int id) {
    Object& piece =
        ui::image(cell, name_of(id), piece_picture(id)).size(piece_side, piece_side).with([](Image& image) {
            // The press is left to the cell, whose ClickCheck knows its own place.
            image.takes_presses = false;
        });
    piece.transform().set_local_scale(piece_scale);
    // The mark by which piece_on tells a piece from a marker that hangs in the same cell.
    piece.add<ChineChessChessOrGrid>();
}

void ChineChessMovingOfChess::enter() {
    for (int x = 0; x < rows; ++x)
        for (int y = 0; y < columns; ++y)
            if (Object* piece = piece_on({x, y})) {
                // The two middle rows come first and the outer ones last: {4, 0} starts at once,
                // while {0, 3} has order 4 * 4 + 3 = 19 and waits 0.38 seconds.
                const float order = static_cast<float>(x < 5 ? 4 - x : x - 5) * 4 + static_cast<float>(y);
                piece->transform().set_local_scale(0);
                scale_to(*piece, piece_scale, 0.3f).ease(ease::out_back).delay(0.02f * order);
            }
}

Object* ChineChessMovingOfChess::piece_on(ChessSteps cell) const {
    for (const auto& child : grid(cell).children())
        if (child->get<ChineChessChessOrGrid>()) return child.get();
    return nullptr;
}

void ChineChessMovingOfChess::ClickChess(const Position& position, ChessSteps from) {
    // The cell must hold a piece; GridOrChessBehavior comes here only with an own one.
    Object& piece = *piece_on(from);
    grid(from).bring_to_front();  // its neighbours don't cover the ring
    clickChessUIGo->set_parent(&piece, false);
    clickChessUIGo->transform().set_local_position({0, 0, 0});
    punch_scale(piece, 0.12f, 0.2f);
    each_target(position, from, [&](ChessSteps to) {
        if (position.at(to) == 0) {
            canMovePosUI.take(grid(to).transform().position());
            return;
        }
        grid(to).bring_to_front();
        canEatPosUIGo->set_parent(&grid(to), false);
        canEatPosUIGo->transform().set_local_position({0, 0, 0});
    });
}

void ChineChessMovingOfChess::hide(Object& marker) {
    marker.set_parent(eatChessPool.get(), false);
    marker.transform().set_local_position({0, 0, 0});
}

void ChineChessMovingOfChess::hide_targets() {
    hide(*canEatPosUIGo);
    canMovePosUI.free_all();
}

void ChineChessMovingOfChess::hide_markers() {
    hide(*canEatPosUIGo);
    hide(*clickChessUIGo);
    lastPosUIGo->transform().set_local_position({100, 100, 100});
}

void ChineChessMovingOfChess::refuse(ChessSteps cell) {
    shake(*piece_on(cell), 4, 0.25f);
}

/// It belongs to its new cell at once, whatever is still to be seen of the way.
void ChineChessMovingOfChess::put(Object& piece, ChessSteps cell, float seconds) {
    Tweens::stop(piece);  // one that was just captured is still shrinking
    piece.set_parent(&grid(cell));
    grid(cell).bring_to_front();
    // A piece that was captured comes back shrunk, so its scale is restored here.
    piece.transform().set_local_scale(piece_scale);
    move_to(piece, {0, 0, 0}, seconds).ease(ease::out_cubic);
    if (seconds == 0) piece.transform().set_local_position({0, 0, 0});
}

void ChineChessMovingOfChess::IsMove(const Move& move) {
    // Has to come first, as it also sends away the last-move marker that is placed below.
    hide_markers();
    const vec3 from = grid(move.from).transform().position();
    const vec3 way = grid(move.to).transform().position() - from;
    lastPosUIGo->transform().set_position(from);
    // A way straight to the right gives 0 degrees, one straight up 90.
    lastPosUIGo->transform().set_local_degrees({0, 0, glm::degrees(std::atan2(way.y, way.x))});
    put(*piece_on(move.from), move.to, move_seconds);
}

Object& ChineChessMovingOfChess::IsEat(const Move& move) {
    // Looked up before IsMove, while it is still the piece on that cell; BeEat then takes it out
    // to make room for the mover.
    Object& captured = *piece_on(move.to);
    BeEat(captured);
    IsMove(move);
    return captured;
}

void ChineChessMovingOfChess::BeEat(Object& piece) {
    piece.set_parent(eatChessPool.get());
    // Starts after 0.12 seconds, halfway through the mover's slide, and ends at 0.27, just after
    // the mover arrives at 0.24.
    scale_to(piece, 0, 0.15f).delay(move_seconds / 2).then([&piece] {
        piece.transform().set_local_position({0, 0, 0});
    });
}

void ChineChessMovingOfChess::take_back(const Move& move, Object* captured, bool slides) {
    const float seconds = slides ? move_seconds : 0;
    // The mover leaves first; with the captured piece back already, piece_on could find the wrong
    // one in that cell.
    put(*piece_on(move.to), move.from, seconds);
    if (captured) put(*captured, move.to, 0);
}

}  // namespace vt::chess
