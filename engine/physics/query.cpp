/*
 * Holds the rules that 2D and 3D queries share: which layers meet, what a query sees, what lies in
 * front and which hits of a ray remain. Its only state is the table of ignored layers, which
 * ignore writes in both directions so that meet need read only one.
 */
#include "engine/physics/query.h"

#include <algorithm>
#include <utility>

#include "engine/draw/drawable.h"

namespace vt {
namespace {

// Layers index this directly, so they must lie between 0 and 31.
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
    const auto drawn = [](const Collider& collider) {
        const Drawable* picture = collider.object().get_in_children<Drawable>();
        return picture ? std::pair(picture->sorting_layer, picture->order_in_layer) : std::pair(0, 0);
    };
    // Pairs compare the sorting layer first, so (1, 0) lies in front of (0, 9). A collider without
    // a picture counts as (0, 0).
    if (const auto one = drawn(a), two = drawn(b); one != two) return one > two;
    const float depth_a = a.transform().position().z;
    const float depth_b = b.transform().position().z;
    // The smaller z is in front; at equal depth it is the collider made later.
    return depth_a != depth_b ? depth_a < depth_b : a.number() > b.number();
}

bool is_seen(const Collider& collider, const Seen& seen) {
    return (seen.layers & layers::mask(collider.object().layer())) && (seen.triggers || !collider.trigger);
}

void keep_nearest_of_each(std::vector<Hit>& found) {
    std::sort(found.begin(), found.end(), [](const Hit& a, const Hit& b) {
        return a.distance != b.distance ? a.distance < b.distance : in_front_of(*a.collider, *b.collider);
    });
    // The nearest hits come first, so the one at i is the collider's nearest and only later ones
    // are removed.
    for (std::size_t i = 0; i < found.size(); ++i)
        found.erase(std::remove_if(found.begin() + static_cast<std::ptrdiff_t>(i) + 1, found.end(),
                                   [&](const Hit& hit) { return hit.collider == found[i].collider; }),
                    found.end());
}

}  // namespace vt
