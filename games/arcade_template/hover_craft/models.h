#pragma once

#include "engine/model/mesh.h"

/// What the path is made of and what stands on it. Obstacles are bright and have a dark line around them; the
/// path is calm and dark, with bright edges.
namespace vt::hover_craft {

/// The same mesh without what nobody gets to see of a thing that stands still: the camera only ever comes
/// towards it, which leaves little more than half. `sides` are the z between which it does, against the mesh.
MeshPtr passed_by(const Mesh& mesh, vec2 sides);

/// The path has a look of its own in each run.
inline constexpr int path_looks = 3;
/// A tile's upper side lies at height 0, around its origin.
const MeshPtr& tile_mesh(int look);
/// What lies in the dark below: two swirls turn on an abyss as long as a pack.
const MeshPtr& swirl_mesh();
const MeshPtr& abyss_mesh();

// Obstacles stand as they do before they move, with the point that they turn about at the origin.
const MeshPtr& box_mesh();
const MeshPtr& rock_mesh();
/// Upright beside the path; falls towards -z.
const MeshPtr& barrier_mesh();
const MeshPtr& pyramid_mesh();
const MeshPtr& wall_mesh();
const MeshPtr& spindle_mesh();
const MeshPtr& hinge_mesh();
const MeshPtr& bomb_mesh();
const MeshPtr& ball_mesh();

inline constexpr vec3 tile_size{30, 0.8f, 3};
inline constexpr vec3 box_size{2, 2, 2.7f};
inline constexpr vec3 barrier_size{1.5f, 8, 1.5f};
inline constexpr vec3 pyramid_size{2.7f, 3, 2.7f};
inline constexpr vec3 wall_size{5, 2.4f, 0.5f};
inline constexpr float spindle_arm = 3;
inline constexpr vec3 hinge_size{3, 0.2f, 5.8f};
inline constexpr float bomb_radius = 0.85f;
inline constexpr float ball_radius = 1.2f;

const MeshPtr& coin_mesh();
const MeshPtr& bolt_mesh();
const MeshPtr& magnet_mesh();

}  // namespace vt::hover_craft
