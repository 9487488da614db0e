#pragma once

#include "engine/scene/object.h"

namespace vt {

/// What a trigger or contact callback hears about the other side.
struct Contact {
    /// The object that the other collider belongs to, and its colliders' components (own and other).
    Object& other;
    Component& own_collider;
    Component& other_collider;
    /// Contacts only: a point of contact, the direction that pushes the own side away, and how fast the other
    /// side moves against the own one.
    vec3 point{0};
    vec3 normal{0};
    vec3 relative_velocity{0};
};

}  // namespace vt
