#pragma once

#include <cstdint>
#include <vector>

#include "engine/physics/collider.h"
#include "engine/scene/layers.h"

namespace vt {

/// Which colliders a ray or a look-up sees.
struct Seen {
    std::uint32_t layers = layers::all & ~layers::mask(layers::ignore_rays);
    bool triggers = true;
    bool start = true;  // the colliders that the ray starts in
};

/// What a ray met.
struct Hit {
    Collider* collider = nullptr;  // null: nothing
    vec3 point{0};
    vec3 normal{0};  // away from the collider; against the ray where it started inside
    float distance = 0;

    explicit operator bool() const { return collider != nullptr; }
    Object& object() const { return collider->object(); }
};

bool is_seen(const Collider& collider, const Seen& seen);
/// Whether one is nearer to the viewer than another, as 2D games draw them.
bool in_front_of(const Collider& a, const Collider& b);

/// Sorts hits, the nearest first, and keeps one for each collider.
void keep_nearest_of_each(std::vector<Hit>& found);

/// Which layers meet. All do, unless told otherwise; each run of a game starts so.
class LayerPairs {
  public:
    static void ignore(int layer, int other, bool ignored = true);
    static bool meet(int layer, int other);
    static void reset();
};

}  // namespace vt
