#pragma once

#include <vector>

#include "engine/physics/body2.h"
#include "engine/physics/collider2.h"
#include "engine/physics/query.h"

namespace vt {

/// The 2D world as a whole. Everything here sees the positions of this very moment.
class Physics2 {
  public:
    static void set_gravity(vec2 gravity);

    /// The first collider on the way.
    static Hit ray(vec2 from, vec2 direction, float length, const Seen& seen = {});
    /// All on the way, the nearest first. `found` is emptied first.
    static void ray_all(vec2 from, vec2 direction, float length, std::vector<Hit>& found,
                        const Seen& seen = {});

    /// The front-most collider at a point: the one that is drawn over the others.
    static Collider2* at(vec2 point, const Seen& seen = {});
    /// All colliders at a point or in a circle, the front-most first. `found` is emptied first.
    static void all_at(vec2 point, std::vector<Collider2*>& found, const Seen& seen = {});
    static void in_circle(vec2 centre, float radius, std::vector<Collider2*>& found, const Seen& seen = {});
};

}  // namespace vt
