#pragma once

#include <optional>

#include "engine/input/pointer_targets.h"

namespace vt {

/// The front-most collider under a point of the screen, as the main camera shows it. 2D colliders are looked
/// for in the plane z = 0.
std::optional<PointerHit> find_under_pointer(vec2 screen);

}  // namespace vt
