/*
 * Keeps places within the play area and turns touch records into calls by name.
 */
#include "games/action/coin_bubble/coins/records.h"

#include "engine/scene/random.h"
#include "games/common/named_operations.h"

namespace vt::coin_bubble {

// x and width are the left and right edges, height and y the near and far ones, so height must not
// exceed y. The place keeps its own height.
vec3 GameArea::clamp(vec3 place) const {
    return {glm::clamp(place.x, x, width), place.y, glm::clamp(place.z, height, y)};
}

vec3 GameArea::any_place() const {
    return {Random::real(x, width), 0, Random::real(y, height)};
}

void call_touch_functions(const std::vector<DBXTouchFunction>& functions, const Object& toucher) {
    for (const DBXTouchFunction& each : functions) {
        // A record with an empty tag, or one that no object carries, is skipped and the rest still
        // run.
        const Object* target = each.targetTag == "TouchTarget" ? &toucher
                               : each.targetTag.empty()        ? nullptr
                                                               : find_tagged(each.targetTag);
        if (target) call_operation(*target, each.functionName, each.functionParameter);
    }
}

}  // namespace vt::coin_bubble
