#pragma once

#include <vector>

#include "engine/physics/collider3.h"

namespace vt::lane_runner {

/// Moves an upright body over the road, which lies at height 0 without end. Solid colliders stop it, and it
/// stands on them.
class CharacterController : public Component {
  public:
    float radius = 0.35f;
    float height = 1.6f;

    void move(vec3 way);

    /// What the last move met.
    bool grounded() const { return grounded_; }
    bool touched_side() const { return touched_side_; }

  private:
    /// Puts it back out of what it has entered along that axis.
    void meet(const Collider3::Bounds& solid, vec3& place, vec3 way, int axis);

    std::vector<Collider3*> solids_;
    bool grounded_ = false;
    bool touched_side_ = false;
};

}  // namespace vt::lane_runner
