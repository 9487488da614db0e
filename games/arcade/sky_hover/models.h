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

}  // namespace vt::sky_hover
