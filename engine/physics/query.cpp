#include "engine/physics/query.h"

namespace vt {
namespace {

std::uint32_t ignored[32] = {};  // by layer, a bit for each other one

}  // namespace

void LayerPairs::ignore(int layer, int other, bool ignore) {
    const auto set = [ignore](int a, int b) {
        if (ignore)
            ignored[a] |= layers::mask(b);
        else
            ignored[a] &= ~layers::mask(b);
    };
    set(layer, other);
    set(other, layer);
}

bool LayerPairs::meet(int layer, int other) {
    return !(ignored[layer] & layers::mask(other));
}

void LayerPairs::reset() {
    for (auto& others : ignored) others = 0;
}

bool in_front_of(const Collider& a, const Collider& b) {
    const float depth_a = a.transform().position().z;
    const float depth_b = b.transform().position().z;
    return depth_a != depth_b ? depth_a < depth_b : a.number() > b.number();
}

bool is_seen(const Collider& collider, const Seen& seen) {
    return (seen.layers & layers::mask(collider.object().layer())) && (seen.triggers || !collider.trigger);
}

}  // namespace vt
