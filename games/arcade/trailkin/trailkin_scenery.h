#pragma once

#include "games/arcade/trailkin/trailkin_environment.h"

/// What the meadow is made of.
namespace vt::trailkin {

/// A piece of ground whose first cell lies at its origin, with its edges open where the way comes in and
/// leads on.
TK_EnvironmentChunkVisualController& make_ground_piece(Object& container, TurnType turn);

void add_obstacle(Object& piece, Obstacle kind, vec3 place);

}  // namespace vt::trailkin
