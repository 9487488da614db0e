#pragma once

#include <cmath>

#include "engine/scene/object.h"

namespace vt {

/// NaN, a game's mistake, must not get into a simulation: it would spread to all that is
/// touched.
inline bool is_number(float value) {
    return std::isfinite(value);
}
inline bool is_number(vec2 value) {
    return is_number(value.x) && is_number(value.y);
}
inline bool is_number(vec3 value) {
    return is_number(vec2(value)) && is_number(value.z);
}
inline bool is_number(const quat& value) {
    return is_number(value.w) && is_number(vec3(value.x, value.y, value.z));
}

enum class BodyType {
    dynamic,    // moved by gravity, forces and contacts
    kinematic,  // moved by its velocity or by hand; nothing pushes it
    fixed,      // stands still unless moved by hand
};

/// Whether a game has written another value into a Transform than the one that it showed, or only rounding
/// has changed it.
inline bool written(float value, float shown) {
    return std::abs(value - shown) > 2e-6f * (1 + std::abs(shown));
}
/// Turns count from a thousandth of a degree on: one that is written in every step may be slow.
inline bool written(const quat& value, const quat& shown) {
    const quat same = glm::dot(value, shown) < 0 ? -value : value;
    return written(same.w, shown.w) || written(same.x, shown.x) || written(same.y, shown.y) ||
           written(same.z, shown.z);
}

/// What 2D and 3D bodies have in common. The fields may change at any time and count from the next fixed
/// step.
///
/// A body takes all colliders on its object and below it, down to the next body. Writing the Transform puts
/// the body there at once. Between fixed steps the Transform of an interpolated body shows it gliding from
/// the step before the last to the last one; inside on_fixed_step and contact callbacks it stands where the
/// simulation has it.
class Body : public Component {
  public:
    BodyType type = BodyType::dynamic;
    float mass = 1;
    float inertia = 0;  // how hard it is to turn about its middle, on every axis; 0: by its form and mass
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
