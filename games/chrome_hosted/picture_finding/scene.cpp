// What stands where in the picture-finding game.
#include "games/chrome_hosted/picture_finding/manager.h"
#include "games/common/board_room.h"
#include "games/common/praise.h"
#include "hub/game.h"

namespace vt::picture_finding {
namespace {

constexpr float grid_side = 1070;

// Radius, shadow and padding are shares of the side, so cells keep the same look whatever the
// grid's size; the border alone keeps a fixed width of 3.
void build_cell(Object& grid, float side) {
    Object& cell = ui::well(grid, "Item").with([side](RoundBox& box) {
        box.top = Color::white;
        box.bottom = Color::hex(0xe9f0f9);
        box.radius = side * 0.18f;
        box.border = 3;
        box.border_color = Color(1, 1, 1, 0.9f);
        box.shadow = side * 0.06f;
        box.shadow_offset = {0, -side * 0.03f};
    });
    // The picture covers most of the cell and must let presses through to the Button on the cell
    // itself.
    ui::image(cell, "Picture").fill(vec4(side * 0.08f))->takes_presses = false;
    cell.add<Button>();
    cell.add<ClickHappy_ItemVo>();
}

void build_grids(Object& parent) {
    for (int side = smallest_side; side <= largest_side; ++side) {
        // A step is one cell with its gap. With five in a row it is 1070 / 5 = 214: a gap of 25.68
        // and a cell of 188.32. Five cells and the four gaps between them take 1044.32, so the row
        // fits with one gap to spare.
        const float step = grid_side / side;
        const float gap = step * 0.12f;
        Object& grid = ui::grid(parent, std::to_string(side) + "x" + std::to_string(side), vec2(step - gap),
                                vec2(gap), side)
                           .fill();
        for (int i = 0; i < side * side; ++i) build_cell(grid, step - gap);
        // The grids of all sizes are built here in advance and stay hidden; names such as "4x4"
        // tell them apart.
        grid.set_active(false);
    }
}

void build_target(Object& canvas) {
    Object& target = ui::box(canvas, "ChooseImg")
                         .size(860, 980)
                         .at(ui::Corner::centre, {0, -BoardRoom::bar_height / 2})
                         .object();
    Object& card = ui::card(target, "Card").fill();
    ui::title(card, "Title", "找到它").at(ui::Corner::top, {0, -40});
    Object& picture = ui::box(card, "img_only").size(480, 480).at(ui::Corner::centre, {0, 20});
    // Instance is looked up at the press, not while building: build_landscape() adds the manager
    // after this card.
    ui::button(card, "btu_start", "开始找", ui::Style::good)
        .size(620, 150)
        .at(ui::Corner::bottom, {0, 50})
        .click([] { ClickHappy_GameManager::Instance->StartCurrentLevelItemVoLists(); });
    target.add<ClickHappy_ChooseImg>().img_only = ui::image(picture, "Picture").fill().part();
    target.set_active(false);
}

Object& build_landscape() {
    Object& game = Object::make("ClickHappy");
    Object& canvas = ui::canvas("Canvas", 0, &game);
    Object& all_grids = ui::box(canvas, "ClickHappyObj").size(vec2(grid_side));
    all_grids.add<BoardRoom>();
    build_grids(all_grids);
    build_target(canvas);
    add_praise(canvas).need<Label>().wraps = false;
    // Comes last, when the grids, the card and the praise are already in place.
    game.add<ClickHappy_GameManager>();
    return game;
}

const GameLandscape landscape{"ClickHappy_Landscape", "A picture is shown, and then found among many",
                              build_landscape};

}  // namespace
}  // namespace vt::picture_finding
