/*
 * Turns tiles and track kinds into picture names and stacks those pictures into a small board. The
 * three lookups for ground, track and hint all end in game_picture, and draw_board uses them for
 * the layers of each tile.
 */
#include "games/level_packs/ball_path/pictures.h"

#include <algorithm>

#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt::ball_path {
namespace {

/// By the kinds' values.
constexpr const char* track_names[] = {"",           "",           "left_right", "up_down",    "up_right",
                                       "right_down", "down_left",  "left_up",    "start_up",   "start_right",
                                       "start_down", "start_left", "goal_up",    "goal_right", "goal_down",
                                       "goal_left"};

}  // namespace

std::shared_ptr<const Picture> game_picture(const std::string& name) {
    return hub::picture("ball_path", name);
}

std::shared_ptr<const Picture> ground_picture(Tile tile, Cell cell) {
    if (tile.kind == Kind::solid) return game_picture(tile.fixed ? "solid_fixed" : "solid");
    // One step in x changes the sum by 1 and one in y by 2, neither a multiple of 3, so tiles side
    // by side or above each other differ: (1,1) gets piece 1, (2,1) piece 2 and (1,2) piece 3.
    return game_picture((tile.fixed ? "fixed_" : "wood_") + std::to_string((cell.x + 2 * cell.y) % 3 + 1));
}

std::shared_ptr<const Picture> track_picture(Kind kind) {
    // The kind's value is the index, so the table must keep the order of the kinds.
    return game_picture(track_names[static_cast<int>(kind)]);
}

std::shared_ptr<const Picture> hint_picture(Kind kind) {
    // left_right becomes hint_left_right, while start_up and goal_up both become hint_up.
    const std::string name = track_names[static_cast<int>(kind)];
    // A start or goal has one end, and its name says which behind the first word.
    return game_picture("hint_" + (is_track(kind) ? name : name.substr(name.find('_') + 1)));
}

Object& draw_board(Object& parent, const Board& board, float side) {
    Object& picture = ui::box(parent, "Picture").size(side, side);
    Cells cells = board.cells();
    // The longer side decides, so the cells stay square and the board fits: 3 by 2 cells in 480
    // are 160 each, on a tray of 500 by 340.
    cells.size = vec2(side / static_cast<float>(std::max(cells.columns, cells.rows)));
    const vec2 tray = cells.size * vec2(cells.columns, cells.rows) + 20.0f;
    ui::well(picture, "Tray").size(tray).with([](RoundBox& box) {
        box.set_color(Color::hex(0x3b1a08));
        box.radius = 16;
    });
    const auto add = [&](Cell cell, std::shared_ptr<const Picture> part, float share = 1) {
        ui::image(picture, "Tile", std::move(part))
            .size(cells.size * share)
            .rect()
            .set_position(cells.place(cell));
    };
    for (const Cell cell : cells) {
        const Tile tile = board.at(cell);
        if (tile.kind == Kind::free) continue;
        // The layers go from the bottom up: wood, disc, track, star.
        add(cell, ground_picture(tile, cell));
        if (tile.turns) add(cell, game_picture("disc"));
        if (tile.kind != Kind::solid) add(cell, track_picture(tile.kind));
        if (tile.star) add(cell, game_picture("star"), 0.44f);
    }
    return picture;
}

}  // namespace vt::ball_path
