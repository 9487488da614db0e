#pragma once

#include <functional>

#include "engine/scene/object.h"

namespace vt::coin_bubble {

/// Makes a new object; none: nothing is made.
using Template = std::function<Object&()>;

/// A new object at that place in the world, which wakes when it stands there.
Object* create(const Template& made_from, vec3 place, const quat& rotation = {1, 0, 0, 0});

}  // namespace vt::coin_bubble
