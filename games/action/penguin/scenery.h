#pragma once

#include "games/action/penguin/level_map.h"

namespace vt::penguin {

/// What one runs on, as it is seen and touched; and what stands, floats and drifts beside the way. All of it
/// leaves the sky to the moving pattern.
void build_ground(const LevelMap& map, int world);
void build_scenery(const LevelMap& map, int world);

}  // namespace vt::penguin
