#pragma once

#include "engine/model/mesh.h"

/// What the ship flies over and past. The meshes of a segment have their origin in its middle, on the ground;
/// each environment has its own, by its number.
namespace vt::sky_hover {

/// White and grey: a paint gives it its colour.
const MeshPtr& ground_mesh(int environment);
/// Lines of light between the lanes.
const MeshPtr& lanes_mesh(int environment);
/// High over the track, from side to side.
const MeshPtr& arch_mesh(int environment);
/// What floats to the right of a segment; mirrored, to its left. Its origin lies at the side wall.
const MeshPtr& scenery_mesh(int environment);
const MeshPtr& side_wall_mesh();

/// Marks in the lanes, for all of the ground that is in view. They repeat along z.
inline constexpr int mark_looks = 3;
inline constexpr float mark_period = 50;
const MeshPtr& marks_mesh(int look);
/// Thin streaks in the air that show how fast the ship is. They repeat along z.
inline constexpr float wind_period = 120;
const MeshPtr& wind_mesh();

}  // namespace vt::sky_hover
