// What stands where in the tile-linking game.
#include "games/chrome_hosted/tile_linking/manager.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::tile_linking {
namespace {

// Builds what LainLianKan_Tile and the manager look up later: children named Picture and Mask, and
// a RoundBox, a Group and a Button on the tile itself. All measures follow from side, so they
// scale with the table's Size.
LainLianKan_Tile& make_tile(Object& board, float side) {
    // Leaves a gap between neighbours: a side of 100 gives a face of 92.
    const float face = side * 0.92f;
    Object& tile = ui::well(board, "Tile").size(vec2(face)).with([face](RoundBox& box) {
        box.top = Color::white;
        box.bottom = Color::hex(0xe6edf8);
        box.radius = face * 0.18f;
        box.shadow = face * 0.06f;
        box.shadow_offset = {0, -face * 0.03f};
    });
    // Lets presses through to the tile, which carries the button.
    ui::image(tile, "Picture").fill(vec4(face * 0.08f))->takes_presses = false;
    ui::well(tile, "Mask")
        .size(vec2(face * 0.92f))
        .with([face](RoundBox& box) {
            box.set_color(Color::clear);
            box.radius = face * 0.2f;
            box.border = face * 0.075f;
            box.border_color = look::accent;
            box.takes_presses = false;
        })
        .object()
        .transform()
        .set_local_scale(0);
    // vanish uses it to switch off the presses of the tile.
    tile.add<Group>();
    tile.add<Button>();
    return tile.add<LainLianKan_Tile>();
}

Object& build_landscape() {
    Object& game = Object::make("LainLianKan");
    Object& board = ui::box(ui::canvas("Canvas", 0, &game), "Board").object();
    board.add<BoardRoom>();
    // A child of the board like the tiles, so places from place_of hold for both, and the legs it
    // draws become their siblings.
    Object& marker = ui::well(board, "DrawLine").with([](RoundBox& box) {
        box.border = 14;
        box.border_color = Color::white;
        box.takes_presses = false;
    });
    ui::icon(marker, "Star", "star", Color::white).fill(vec4(36))->takes_presses = false;
    // Not seen until MoveToWaypoint scales it to 1.
    marker.transform().set_local_scale(0);
    game.add<LLK_GameManager>([&](LLK_GameManager& manager) {
        manager.TilePrefabSpown = board;
        manager.TilePrefab = make_tile;
        manager.drawLine = marker.add<LainLianKan_DrawLine>();
    });
    return game;
}

const GameLandscape landscape{"LainLianKan_Landscape", "Equal tiles are linked by a way with few bends",
                              build_landscape};

}  // namespace
}  // namespace vt::tile_linking
