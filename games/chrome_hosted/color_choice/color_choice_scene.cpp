// What stands where in the odd-colour game.
#include "games/chrome_hosted/color_choice/color_choice_manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::color_choice {
namespace {

constexpr float grid_side = 1400;
// Init counts on gaps of 10 and a grid of 1400 when it works out the cell size, so these values
// change together with it.
constexpr float spacing = 10;
constexpr float edge = 36;  // of the ground around the grid
constexpr float bar_room = 84;

ColorChoice_Item& make_cell(Object& grid) {
    Object& cell = ui::well(grid, "Cell").with([](RoundBox& box) { box.radius = 36; });
    cell.add<Button>();
    ColorChoice_Item& item = cell.add<ColorChoice_Item>();
    // The picture lies over the cell and must let presses through to the button. It stays hidden
    // until take() is given a look with a figure.
    ui::image(cell, "Figure").fill().hidden().keep(item.figure)->takes_presses = false;
    return item;
}

/// The cells lie on white: colours are compared against what is always the same.
Object& make_board(Object& canvas, ColorChoice_Manager& manager) {
    // 1472 wide and 1520 high: an edge of 36 at the left, right and bottom, and 84 at the top for
    // the time bar.
    Object& room = ui::box(canvas, "Room").size(grid_side + 2 * edge, grid_side + edge + bar_room).object();
    room.add<BoardRoom>();
    Object& board = ui::card(room, "Board").fill().hidden();
    // The cell size of 100 is replaced in Init, once the level is known.
    manager.Parent = ui::grid(board, "Grid", vec2(100), vec2(spacing))
                         .size(vec2(grid_side))
                         .at(vec2(0.5f, 0), {0, edge + grid_side / 2})
                         .object();
    // Refresh and lose() close the whole grid to presses through this group.
    manager.Parent->add<Group>();
    manager.pick_bar = ui::progress(board, "PickTime", 1, ui::Style::accent)
                           .size(grid_side - 2 * spacing, 28)
                           .at(ui::Corner::top, {0, -30})
                           .part();
    return board;
}

/// On the left of the board.
void add_streak(Object& board, ColorChoice_Manager& manager) {
    Object& plate = ui::value(board, "Streak", "连对", "0").at(ui::Corner::left, {-326, 300}).size(296, 216);
    manager.streak_text = plate.at("Value").need<Label>();
    manager.streak_text->need<Rect>().set_position({0, 84});
    manager.streak_stars =
        ui::stars(plate, "Stars", 0, feast_streak, 46).at(ui::Corner::bottom, {0, 22}).object();
}

Object& build_landscape() {
    Object& game = Object::make("ColorChoice");
    Object& run = Object::make("Game", game);
    // The canvas hangs below the manager's own object, so end() hides the board by switching that
    // object off. The board must exist before add_streak, which builds on it.
    run.add<ColorChoice_Manager>([&](ColorChoice_Manager& manager) {
        manager.Item = make_cell;
        Object& canvas = ui::canvas("Canvas", 0, &run);
        manager.board = make_board(canvas, manager);
        add_streak(*manager.board, manager);
        manager.praise = add_praise(canvas, {0, -40});
    });
    return game;
}

const GameLandscape landscape{"ColorChoice_Landscape", "The cell of another colour is found in a grid",
                              build_landscape};

}  // namespace
}  // namespace vt::color_choice
