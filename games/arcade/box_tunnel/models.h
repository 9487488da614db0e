#pragma once

#include "engine/model/solids.h"
#include "games/arcade/box_tunnel/layouts.h"

/// What the box tunnel is made of. All but the tunnel is white and grey: paints give it its colours.
namespace vt::box_tunnel {

/// How far obstacles reach along the tunnel. The fastest move 6 units a frame at 30 frames a second.
inline constexpr float obstacle_depth = 5;
/// After this length the marks on the walls repeat.
inline constexpr float mark_period = 15;
/// Where fog has taken everything, from the middle of the box on.
inline constexpr float far_end = 132;

/// The box between its edges, with a face that looks back at who plays; and the edges.
MeshPtr box_mesh();
MeshPtr edges_mesh();
MeshPtr face_mesh();
/// A gem in a ring, seen from above: dark between them, to be found on any pattern.
MeshPtr item_mesh();

/// A block around the origin, and all blocks of a layout where they stand. Each is made once.
const MeshPtr& block_mesh(vec2 size);
const MeshPtr& layout_mesh(const Layout& layout);

/// The rails along the tunnel, from a little behind the camera until out of sight.
MeshPtr rails_mesh();
/// One period of marks on the floor, over a rib that holds the rails: there are several kinds.
std::vector<MeshPtr> marks_meshes();
/// The same for the side walls, made for the floor too.
MeshPtr side_marks_mesh();

}  // namespace vt::box_tunnel
