/*
 * Builds the objects of a level from its data and converts between cells and places. build_level()
 * fills in the board component first, because build_tile() and build_hint() read its level and
 * cell size; then come a tile for each cell that is not free and the hint from the solved board.
 * Places are local to the board's upper left corner, with y falling as rows grow.
 */
#include "games/level_packs/ball_path/board.h"

#include "games/level_packs/ball_path/hint.h"
#include "games/level_packs/ball_path/pictures.h"

namespace vt::ball_path {

// With cells of 1.6 units, cell {1, 0} has its middle at (2.4, -0.8).
vec2 BS_Board::place(Cell cell) const {
    return cell_size() * vec2(static_cast<float>(cell.x) + 0.5f, -0.5f - static_cast<float>(cell.y));
}

std::optional<Cell> BS_Board::cell_at(vec3 world, float edge) const {
    const vec2 cells = vec2(transform().to_local(world)) / cell_size() * vec2(1, -1);
    // A plain cast would round towards zero; floor puts a point just left of the board in column
    // -1, which has() refuses below.
    const Cell cell{static_cast<int>(std::floor(cells.x)), static_cast<int>(std::floor(cells.y))};
    const vec2 from_middle = glm::abs(glm::fract(cells) - 0.5f) * cell_size();
    // With cells of 1.6 units and an edge of 0.05, a point counts up to 0.75 from the middle,
    // along each axis.
    const vec2 reach = cell_size() / 2.0f - edge;
    if (!level.start.cells().has(cell) || from_middle.x > reach.x || from_middle.y > reach.y) return {};
    return cell;
}

BS_Tile* BS_Board::tile_at(Cell cell) const {
    // Goes by the cell kept in each tile, so whoever moves a tile must update it. A free cell has
    // no tile and gives null.
    for (const Ref<BS_Tile>& tile : tiles)
        if (tile->cell == cell) return tile.get();
    return nullptr;
}

namespace {

constexpr float board_pixels = 641;  // of the columns together: the tray then keeps its width at scale 1
enum Order { tray = 0, ground = 2, face = 3, groove = 4, star = 5, hint = 12 };

Sprite& add_picture(Object& parent, const char* name, std::shared_ptr<const Picture> picture, vec2 size,
                    int order) {
    Sprite& sprite = Object::make(name, parent).add<Sprite>();
    sprite.picture = std::move(picture);
    sprite.size = size;
    sprite.order_in_layer = order;
    return sprite;
}

void build_tile(BS_Board& board, Cell cell) {
    const Tile given = board.level.start.at(cell);
    const vec2 size = board.cell_size();
    Object& object = Object::make("Tile", board.object());
    object.set_tag("Tile");
    object.transform().set_local_position(vec3(board.place(cell), 0));
    add_picture(object, "Ground", ground_picture(given, cell), size, ground);
    BS_Tile& tile = object.add<BS_Tile>([&](BS_Tile& tile) {
        tile.tile = given;
        tile.cell = cell;
    });
    board.tiles.emplace_back(tile);
    // A solid tile has only its ground, even if it is marked as turning or bearing a star.
    if (given.kind == Kind::solid) return;
    tile.face = Object::make("Face", object);
    if (given.turns) add_picture(*tile.face, "Disc", game_picture("disc"), size, face);
    tile.groove = add_picture(*tile.face, "Track", track_picture(given.kind), size, groove);
    if (!given.star) return;
    tile.star = add_picture(object, "Star", game_picture("star"), size * 0.44f, star).object();
    tile.star->set_tag("star-collectable");
}

/// The track of the solved board, piece by piece from the start to the goal.
void build_hint(Object& root, const BS_Board& board) {
    Object& hint_object = Object::make("Hint", root);
    const Board& solved = board.level.solved;
    // If the solved board's track were broken, track() would be empty and the hint would have no
    // pieces.
    for (const Cell cell : solved.track()) {
        Sprite& piece =
            add_picture(hint_object, "Piece", hint_picture(solved.at(cell).kind), board.cell_size(), hint);
        piece.transform().set_local_position(vec3(board.place(cell), 0));
    }
    hint_object.add<BS_Hint>();
}

}  // namespace

Object& build_tray(Object& parent) {
    Sprite& image = add_picture(parent, "board-image", game_picture("tray"), vec2(6.71f), tray);
    // Nine slices keep the corners unstretched when AdjustBoardSize() finds this object by its
    // name and resizes it.
    image.fill = Sprite::Fill::nine_slice;
    image.border = vec4(150);
    image.border_scale = 1 / 200.0f;
    return image.object();
}

Object& build_level(const Level& level) {
    return build_asleep([&]() -> Object& {
        Object& root = Object::make(level.name);
        root.set_tag("Board");
        build_tray(root);
        const Cells& cells = level.start.cells();
        BS_Board& board = Object::make("Tiles", root).add<BS_Board>();
        board.mapSize = {cells.columns, cells.rows};
        // The columns alone set both sides, so cells are square: 4 columns give 641 / 4 = 160.25
        // pixels, or 1.6025 units.
        board.tileSize = vec2(board_pixels / static_cast<float>(cells.columns));
        board.level = level;
        for (const Cell cell : cells)
            if (!level.start.is_free(cell)) build_tile(board, cell);
        build_hint(board.object(), board);
        return root;
    });
}

}  // namespace vt::ball_path
