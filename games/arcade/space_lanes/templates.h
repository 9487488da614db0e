#pragma once

#include "games/arcade/space_lanes/lines.h"

namespace vt::space_lanes {

/// Gives the spawner what it sends.
void add_templates(SpaceAdventureObstacleLineSpawner& spawner);

}  // namespace vt::space_lanes
