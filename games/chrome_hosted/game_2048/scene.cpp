// What stands where in 2048.
#include "games/chrome_hosted/game_2048/manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::game_2048 {
namespace {

// Four cells of 360, the size in board.h, make 1440. A tile of 332 leaves a gap of 28 between
// neighbours.
constexpr float side = 1440;
constexpr float tile_side = 332;

// Two_Trellis::show() finds the children by the names Picture and Number and sets the text, font
// size and colours, so the names must stay the same in both places.
Two_Trellis& make_tile(Object& board) {
    Object& tile = ui::well(board, "Item").size(vec2(tile_side)).with([](RoundBox& box) {
        box.radius = 52;
        box.border = 6;
        box.border_color = Color(1, 1, 1, 0.85f);
        box.shadow = 16;
        box.shadow_offset = {0, -8};
        box.takes_presses = false;
    });
    ui::image(tile, "Picture").size(vec2(tile_side * 0.62f)).at(ui::Corner::top, {0, -18})->takes_presses =
        false;
    ui::text(tile, "Number", "", 150).fill()->style.weight = Weight::bold;
    return tile.add<Two_Trellis>();
}

/// See-through, so that the pattern moves behind the empty cells too.
Object& build_board(Object& canvas) {
    Object& panel = ui::box(canvas, "2048Panel").size(vec2(side)).object();
    panel.add<BoardRoom>();
    Object& ground = ui::plate(panel, "SqureBG").fill(vec4(-12)).with([](RoundBox& box) {
        box.radius = 80;
        box.top = box.bottom = Color(0.07f, 0.1f, 0.2f, 0.6f);
        box.border = 8;
        box.border_color = Color(1, 1, 1, 0.9f);
        box.takes_presses = false;  // swipes belong to the game
    });
    // The cells are made before any tile, which makes them children 0 to 15; vanish_at counts on
    // that. Cells and tiles both get their places from cells.place(), so they line up.
    for (std::size_t i = 0; i < cells.count(); ++i)
        ui::well(ground, "Cell")
            .size(vec2(tile_side))
            .with([](RoundBox& box) {
                box.radius = 52;
                box.set_color(Color(1, 1, 1, 0.14f));
                box.takes_presses = false;
            })
            .rect()
            .set_position(cells.place(cells.cell(i)));
    // Stays hidden until Init switches it on and pops it up.
    ground.set_active(false);
    return ground;
}

Object& build_landscape() {
    Object& game = Object::make("2048");
    Object& board = build_board(ui::canvas("Canvas", 0, &game));
    // Init needs both fields: it shows the board and makes the first two tiles with them.
    game.add<Two_GameManager>([&](Two_GameManager& manager) {
        manager.itemPrefab = make_tile;
        manager.SetParent = board;
    });
    return game;
}

const GameLandscape landscape{"2048_Landscape", "Tiles slide together, and equal ones double",
                              build_landscape};

}  // namespace
}  // namespace vt::game_2048
