#pragma once

#include "engine/model/mesh.h"
#include "engine/scene/sequence.h"
#include "games/panel_hosted/plane_tunnel/segments.h"

/// What flies, stands and lies in the tunnel. Obstacles have their middle where planes fly, and the wall
/// below them; those that break are white and grey, and get their colour from the model that shows them.
namespace vt::plane_tunnel {

const MeshPtr& thing_mesh(Thing thing);
/// The blades of a turbine, which turn in it.
const MeshPtr& blades_mesh();
/// The box that a thing fills.
vec3 size_of(Thing thing);

/// A segment's wall. More than half of it is open: the user's pattern shows there.
const MeshPtr& wall_mesh();
/// Arrows of light on the wall below a line of coins.
const MeshPtr& runway_mesh();
const MeshPtr& lamps_mesh();
const MeshPtr& coin_mesh();
const MeshPtr& ammunition_mesh();
const MeshPtr& shot_mesh();

/// Makes all of these, one a frame: a flight then begins without a hitch.
Sequence prepare_models();

}  // namespace vt::plane_tunnel
