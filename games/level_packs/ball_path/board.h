#pragma once

#include <optional>

#include "games/level_packs/ball_path/ball_levels.h"
#include "games/level_packs/ball_path/tile.h"

namespace vt::ball_path {

/// The grid of a level, on the object "Tiles", whose place is its upper left corner.
class BS_Board : public Component {
  public:
    vec2 mapSize{4, 4};  // columns and rows
    vec2 tileSize{160};  // in pixels
    int pixelsToUnits = 100;
    std::vector<Ref<BS_Tile>> tiles;
    Level level;

    /// Of a cell, in units.
    vec2 cell_size() const { return tileSize / static_cast<float>(pixelsToUnits); }
    vec2 place(Cell cell) const;
    /// The cell below a point of the world; none when it lies closer than `edge` to the cell's edge.
    std::optional<Cell> cell_at(vec3 world, float edge = 0) const;
    BS_Tile* tile_at(Cell cell) const;
};

/// The whole level: its tray, its tiles and the drawing of its solution.
Object& build_level(const Level& level);
/// How much wider and higher the tray is drawn than the board: its rim.
inline constexpr float tray_rim = 0.86f;
/// A tray without tiles.
Object& build_tray(Object& parent);

}  // namespace vt::ball_path
