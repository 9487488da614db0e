#pragma once

#include <optional>

#include "engine/draw/camera.h"
#include "engine/input/pointer_targets.h"
#include "engine/ui/rect.h"

namespace vt {

/// Whether a point on a part's plane lies within the part.
bool contains(const Rect& rect, vec2 point);

/// Where a ray meets the plane on which an object lies.
std::optional<vec3> meet(const Object& object, const Ray& ray);

/// The front-most part at or below an object that a ray meets.
std::optional<PointerHit> hit_parts(Object& object, const Ray& ray);

}  // namespace vt
