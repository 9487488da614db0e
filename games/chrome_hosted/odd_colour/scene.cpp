// What stands where in the odd-colour game.
#include "engine/ui/build.h"
#include "games/chrome_hosted/odd_colour/manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::odd_colour {
namespace {

constexpr float grid_side = 1400;
constexpr float spacing = 10;
constexpr float edge = 36;  // of the ground around the grid

ColorChoice_Item& make_cell(Object& grid) {
    Object& cell = ui::well(grid, "Cell").with([](RoundBox& box) { box.radius = 36; });
    cell.add<Button>();
    return cell.add<ColorChoice_Item>();
}

/// The cells lie on white: colours are compared against what is always the same.
Object& make_board(Object& canvas, ColorChoice_Manager& manager) {
    Object& room = ui::box(canvas, "Room").size(vec2(grid_side + 2 * edge)).object();
    room.add<BoardRoom>();
    Object& board = ui::card(room, "Board").fill().hidden();
    manager.Parent = ui::grid(board, "Grid", vec2(100), vec2(spacing)).size(vec2(grid_side)).object();
    return board;
}

Object& build_landscape() {
    Object& game = Object::make("ColorChoice");
    Object& run = Object::make("Game", game);
    run.add<ColorChoice_Manager>([&](ColorChoice_Manager& manager) {
        manager.Item = make_cell;
        manager.board = make_board(ui::canvas("Canvas", 0, &run), manager);
    });
    return game;
}

const GameLandscape landscape{"ColorChoice_Landscape", "The cell of another colour is found in a grid",
                              build_landscape};

}  // namespace
}  // namespace vt::odd_colour
