#pragma once

#include "engine/scene/object.h"

namespace vt {

enum class BodyType {
    dynamic,    // moved by gravity, forces and contacts
    kinematic,  // moved by its velocity or by hand; nothing pushes it
    fixed,      // stands still unless moved by hand
};

/// What 2D and 3D bodies have in common. The fields may change at any time and count from the next fixed
/// step.
///
/// A body takes all colliders on its object and below it, down to the next body. Writing the Transform puts
/// the body there at once. Between fixed steps the Transform of an interpolated body shows it gliding from
/// the step before the last to the last one; inside on_fixed_step and touch callbacks it stands where the
/// simulation has it.
class Body : public Component {
  public:
    BodyType type = BodyType::dynamic;
    float mass = 1;
    float gravity_scale = 1;
    float drag = 0;  // share of the speed that is lost in a second
    float turn_drag = 0.05f;
    bool fast = false;  // never skips through other moving bodies, however fast; costs more
    bool interpolated = true;

    /// Whether an object is the body's own or lies below it.
    bool carries(const Object& object) const {
        const Object* each = &object;
        while (each && each != &this->object()) each = each->parent();
        return each != nullptr;
    }
};

}  // namespace vt
