#pragma once

#include "engine/scene/object.h"

namespace vt::flying {

inline constexpr float plane_height = 2.2f;  // from its wheels to its upper wing

/// The plane as it flies, with all that belongs to it. Its AirplaneUserControl is still off.
Object& make_plane(vec3 place);
/// What is seen of it, below `parent`; gives the propeller.
Object& add_plane_model(Object& parent);

}  // namespace vt::flying
