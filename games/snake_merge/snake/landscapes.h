#pragma once

#include <array>
#include <vector>

#include "engine/model/model.h"
#include "engine/model/solid.h"

namespace vt::snake {

inline constexpr int environments = 4;
inline constexpr float tile_width = 14, tile_length = 15;

/// What a landscape is put together from; `mesh_of` has their meshes. All stand around their middle on height
/// 0.
struct K_V_EnvironmentPack {
    using Template = Solid (*)();
    Template groundTemplate;
    std::array<Template, 3> listObstacleTemplate;
    std::array<Template, 2> listWallTemplate;  // as they stand on the right; mirrored on the left
    Color bank;                                // of what runs along the track outside the walls
    const char* music;
};

/// The forest, the desert, the moonlit garden and the snow.
const K_V_EnvironmentPack& environment_pack(int index);
/// The one that was chosen last in this process.
const K_V_EnvironmentPack& chosen_environment();

/// One of its walls, for the left (-1) or the right (1) edge of a tile.
Model& make_wall(const K_V_EnvironmentPack& pack, float side, Object* parent = nullptr);
/// Lays a tile with walls on both sides at each of those places, as scenery.
void decorate(Object& holder, const K_V_EnvironmentPack& pack, const std::vector<vec3>& places);

}  // namespace vt::snake
