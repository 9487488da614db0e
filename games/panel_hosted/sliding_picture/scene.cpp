// What stands where in the sliding picture puzzle.
#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/surface.h"
#include "engine/physics/collider2.h"
#include "games/panel_hosted/sliding_picture/manager.h"
#include "hub/game.h"

namespace vt::sliding_picture {
namespace {

constexpr float tile_side = 1.94f;
constexpr float step = 2;  // from cell to cell
constexpr float board_side = GRID_SIZE * step;
constexpr vec3 board_place{0, -0.55f, 0};  // below the bar

/// A plate with round corners under the tiles: dark and see-through, so that the blank cell shows the moving
/// pattern.
class BoardPlate : public Drawable {
  public:
    void draw(Batch& batch, const View&) override {
        const Color edge(1, 1, 1, 0.9f);
        const Color ground(0.08f, 0.11f, 0.2f, 0.45f);
        const mat4& place = transform().world();
        batch.shape(place,
                    {.size = vec2(board_side + 0.34f), .radius = 0.34f, .top = ground, .bottom = ground});
        batch.shape(place, {.size = vec2(board_side + 0.34f),
                            .radius = 0.34f,
                            .border = 0.07f,
                            .top = edge,
                            .bottom = edge});
    }
};

void build_board(Merrypuzzle_Grid& grid) {
    for (int cell = 0; cell < cell_count; ++cell) {
        const vec2 place = layout.place(layout.cell(cell));
        grid.posistions.emplace_back(place * step, 0);
        Sprite& sprite =
            add_sprite(grid.object(), "Tile" + std::to_string(cell + 1), place * step, nullptr, tile_side, 1);
        sprite.object().add<BoxCollider2>().size = vec2(step);
        Merrypuzzle_Tile& tile = sprite.object().add<Merrypuzzle_Tile>();
        tile.grid = grid;
        tile.number = cell;
        grid.tiles.emplace_back(tile);
    }
    grid.tiles.back()->need<Sprite>().tint = Color::clear;
}

/// The picture to put together, small to the left of the board, which makes room for it on narrow screens.
Sprite& build_hint(Object& board, const Camera& camera) {
    constexpr float gap = 0.4f, largest = 3.6f;
    const vec2 screen = Surface::screen_size();
    const float room = camera.size * screen.x / screen.y - board_side / 2;  // on each side
    const float side = std::clamp(2 * room - 4 * gap, 2.1f, largest);
    board.transform().set_local_position(board_place + vec3(std::max(side + 2 * gap - room, 0.0f), 0, 0));
    return add_sprite(board, "Hint", {-(board_side + side) / 2 - gap, (board_side - side) / 2}, nullptr, side,
                      1);
}

void build_scene() {
    const Camera& camera = add_camera();
    Object& board = Object::make("Board");
    Object& plate = Object::make("Plate", board);
    plate.add<BoardPlate>();
    plate.set_active(false);
    Merrypuzzle_Grid& grid = board.add<Merrypuzzle_Grid>();
    grid.plate = plate;
    build_board(grid);
    Sprite& whole = add_sprite(board, "Preview", {0, 0}, nullptr, board_side, 5);
    whole.object().set_active(false);
    grid.preview = whole.object();
    grid.tile_tip = build_hint(board, camera);
    grid.gameBase = add_game_bar();
    grid.mainBase = add_start_panel();
    grid.settlement = add_result_panel();
}

const GameScene scene{"Merrypuzzle", "A picture in sliding tiles is put in order", build_scene};

}  // namespace
}  // namespace vt::sliding_picture
