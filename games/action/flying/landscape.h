#pragma once

#include <vector>

#include "engine/scene/object.h"

namespace vt::flying {

/// Light and air, without sea or ground: the moving pattern is the sky, above, below and between the islands.
void add_air();

/// The islands beside the platform and along a way from ring to ring, which they leave free. They stand the
/// same every time.
void add_islands(const std::vector<vec3>& rings);
/// One of them, solid; `look` counts on through all kinds.
void add_island(vec3 place, float radius, int look);

/// From which the plane takes off, at the origin.
void add_platform();

}  // namespace vt::flying
