#pragma once

#include <cstdint>

#include "engine/physics/body.h"

namespace vt {

/// How things slide on a collider and bounce off it. Of two that touch, the livelier bounce counts.
struct PhysicsMaterial {
    float friction = 0.4f;
    float bounce = 0;  // 0: none; 1: as fast as it came

    bool operator==(const PhysicsMaterial&) const = default;
};

/// What 2D and 3D colliders have in common. The fields may change at any time and count from the next fixed
/// step.
///
/// A collider belongs to the nearest body on its object or above it; without one it stands where its
/// Transform puts it. It follows the Transform's scale; scaled to nothing it touches nothing.
class Collider : public Component {
  public:
    bool trigger = false;  // meets everything, whichever way either is moved, and stops nothing
    PhysicsMaterial material;

    /// The body that it belongs to, or null.
    virtual Body* body() const = 0;
    /// Rises with every collider made; contacts are told in this order.
    std::uint64_t number() const { return number_; }

  private:
    static inline std::uint64_t made_ = 0;
    const std::uint64_t number_ = ++made_;
};

}  // namespace vt
