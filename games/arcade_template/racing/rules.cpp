/*
 * Small functions without state that find the lane, choose a free side and shape the turn.
 */
#include "games/arcade_template/racing/rules.h"

#include <cmath>

namespace vt::racing {

float whole(float x) {
    return std::nearbyint(x);
}

int side_to_try(float x, bool left_taken, bool right_taken, float toss) {
    // The road's edge counts as taken: at 8, with the left open, the answer is -1 whatever the
    // toss.
    left_taken |= whole(x) == -outer_lane;
    right_taken |= whole(x) == outer_lane;
    if (left_taken && right_taken) return 0;
    if (left_taken || right_taken) return left_taken ? 1 : -1;
    return toss <= 0.5f ? 1 : -1;
}

float turned_share(float way) {
    return glm::clamp(1 - std::abs(2 * way - 1), 0.0f, 1.0f);
}

quat blend(const quat& from, const quat& to, float share) {
    // A quaternion and its negative are the same turn; this picks the shorter way.
    const quat near = glm::dot(from, to) < 0 ? -to : to;
    return glm::normalize(from * (1 - share) + near * share);
}

}  // namespace vt::racing
