#pragma once

#include <vector>

#include "engine/physics/body3.h"
#include "engine/physics/collider3.h"
#include "engine/physics/query.h"

namespace vt {

/// The 3D world as a whole. Everything here sees the positions of this very moment.
class Physics3 {
  public:
    static void set_gravity(vec3 gravity);

    /// The first collider on the way.
    static Hit ray(vec3 from, vec3 direction, float length, const Seen& seen = {});
    /// All on the way, the nearest first. `found` is emptied first.
    static void ray_all(vec3 from, vec3 direction, float length, std::vector<Hit>& found,
                        const Seen& seen = {});

    /// All colliders in a ball or in a box, in the order of their making. `found` is emptied first.
    static void in_ball(vec3 centre, float radius, std::vector<Collider3*>& found, const Seen& seen = {});
    static void in_box(vec3 centre, vec3 size, const quat& rotation, std::vector<Collider3*>& found,
                       const Seen& seen = {});
};

}  // namespace vt
