#pragma once

#include "engine/model/mesh.h"
#include "games/arcade/shape_tunnel/rules.h"

/// What the shape tunnel is made of. All meshes are white and grey: the models that show them give them their
/// colour.
namespace vt::shape_tunnel {

/// Half of what a shape takes up across the tunnel.
inline constexpr float shape_radius = 0.74f;
/// From the pipe's axis to its wall, and to the middle of what flies in it.
inline constexpr float pipe_radius = 4.3f;
inline constexpr float orbit_radius = 3.1f;
/// After this length the pipe's wall repeats.
inline constexpr float pipe_period = 6.6f;

/// A shape with its top along y.
MeshPtr shape_mesh(Shape shape);
/// How a shape with that tag is turned so that its top faces the player.
vec3 shape_turn(std::string_view tag);
/// Two eyes on the front of a shape, which looks along z.
MeshPtr face_mesh();
MeshPtr token_mesh();
/// A ring of light around a place where something was met.
MeshPtr wave_mesh();
/// One period of the wall around the z axis, from z = 0 on. More than half of it is open: the user's pattern
/// shows there.
MeshPtr pipe_mesh();
/// The lamps on it, which point into the pipe.
MeshPtr lamps_mesh();

}  // namespace vt::shape_tunnel
