#pragma once

#include "engine/model/mesh.h"

/// Obstacles are bright, with a dark line around them; the ground is darker and calm. All stand on height 0
/// around the origin in their own size, before they are scaled.
namespace vt::sky_hover {

const MeshPtr& cone_mesh();
const MeshPtr& thorn_mesh();
const MeshPtr& wall_mesh();
/// Around its middle, since it rolls.
const MeshPtr& box_mesh();
const MeshPtr& pyramid_mesh();
const MeshPtr& tower_mesh();
/// Turns about z on top of the tower, around its own middle.
const MeshPtr& rotor_mesh();
const MeshPtr& pine_mesh();
const MeshPtr& rock_mesh();
const MeshPtr& coin_mesh();

inline constexpr float tower_height = 4.6f;
inline constexpr float rotor_radius = 4.2f;

/// Tiles with gaps between them, white: a paint gives them their colour.
const MeshPtr& ground_mesh();
const MeshPtr& side_wall_mesh();
/// What floats to the right of a segment; mirrored, to its left. Its origin lies at the side wall.
const MeshPtr& scenery_mesh(int environment);
/// Marks on the ground, for all of it that is in view. They repeat along z.
inline constexpr int mark_looks = 3;
inline constexpr float mark_period = 50;
const MeshPtr& marks_mesh(int look);

}  // namespace vt::sky_hover
