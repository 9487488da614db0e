/*
 * Checks the tunnel's rules as plain data and arithmetic, with no scene or frames: the layout of
 * the rings, the shrinking time between them and the scaling of swipes.
 */
#include "games/arcade/shape_tunnel/rules.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace vt::shape_tunnel {
namespace {

/// How many places lie between a player at that place and the nearest slot that lets it through.
int way_out(const Ring& ring, Shape shape, int place) {
    // Relies on Slot listing the shapes in the same order as Shape, one after the other from
    // `cube` on.
    const Slot own = static_cast<Slot>(static_cast<int>(Slot::cube) + static_cast<int>(shape));
    int nearest = slot_count;
    for (int i = 0; i < slot_count; ++i) {
        const Slot slot = ring[i];
        if (slot != Slot::gap && slot != own) continue;
        const int apart = std::abs(i - place);
        // The ring closes, so the way over its end counts too: of 12 slots, 0 and 11 would be 1
        // apart. If nothing fits, `slot_count` is returned.
        nearest = std::min(nearest, std::min(apart, slot_count - apart));
    }
    return nearest;
}

TEST(ShapeTunnelRules, EveryRingLeavesAWayNearbyAndAPointForEveryShape) {
    for (const Ring& ring : rings())
        for (const Shape shape : {Shape::cube, Shape::prism, Shape::sphere}) {
            const Slot own = static_cast<Slot>(static_cast<int>(Slot::cube) + static_cast<int>(shape));
            // Gaps alone would let the player through but give no point.
            EXPECT_NE(std::find(ring.begin(), ring.end(), own), ring.end());
            for (int place = 0; place < slot_count; ++place) EXPECT_LE(way_out(ring, shape, place), 2);
        }
}

// The time goes down by 0.3 from 2 to 1.1 and stays there, as the next step to 0.8 would pass the
// floor of 1; it isn't set to the floor itself.
TEST(ShapeTunnelRules, TheTimeBetweenRingsNeverFallsBelowItsFloor) {
    SpawnTimes times{2, 0.3f, 1};
    std::vector<float> seconds;
    for (int i = 0; i < 5; ++i, times.shrink()) seconds.push_back(times.timeBetweenSpawns);
    const float expected[] = {2, 1.7f, 1.4f, 1.1f, 1.1f};
    for (int i = 0; i < 5; ++i) EXPECT_NEAR(seconds[i], expected[i], 1e-4f);
}

TEST(ShapeTunnelRules, TheSameSwipeTurnsEquallyFarOnEveryScreen) {
    // 60 pixels of 1080 and 30 of 540 are the same share of the height.
    EXPECT_FLOAT_EQ(swipe_degrees(60, 30, 1080), 30);
    EXPECT_FLOAT_EQ(swipe_degrees(30, 30, 540), 30);
}

}  // namespace
}  // namespace vt::shape_tunnel
