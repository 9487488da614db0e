#pragma once

#include <vector>

#include "engine/scene/object.h"

namespace vt::flying {

/// The level's rings of light in their order, with a few birds to each.
void add_rings(const std::vector<vec3>& places);

}  // namespace vt::flying
