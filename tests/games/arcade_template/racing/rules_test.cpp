/*
 * Checks the traffic's decisions as plain functions, without a scene: which side a car tries, and
 * how a place is drawn from those that fit.
 */
#include "games/arcade_template/racing/rules.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace vt::racing {
namespace {

TEST(BrakkleRules, TrafficTriesTheOpenSideAndNeverLeavesTheRoad) {
    struct Case {
        float x;
        bool left_taken, right_taken;
        float toss;
        int way;
    };
    // The toss decides only where both sides are open: up to 0.5 goes right, above it left. At 4
    // with the left taken, a toss of 1 still goes right. The road ends at 8, and a car slightly
    // beyond, at 8.3, counts as being on its edge.
    for (const Case& each :
         {Case{0, false, false, 0.5f, 1}, Case{0, false, false, 0.51f, -1}, Case{4, true, false, 1, 1},
          Case{4, false, true, 0, -1}, Case{0, true, true, 0, 0}, Case{-8, false, false, 1, 1},
          Case{-8, false, true, 1, 0}, Case{8, false, false, 0, -1}, Case{8.3f, true, false, 0, 0}})
        EXPECT_EQ(side_to_try(each.x, each.left_taken, each.right_taken, each.toss), each.way)
            << each.x << " " << each.toss;
}

TEST(BrakkleRules, ADrawEndsWhereNothingFits) {
    const std::vector<vec3> lanes{{-4, 1, 0}, {0, 1, 0}, {4, 1, 0}};
    const auto not_middle = [](vec3 lane) { return lane.x != 0; };
    // Fifty draws, since a single one would miss the middle by luck two times out of three.
    for (int i = 0; i < 50; ++i) EXPECT_NE(draw_place(lanes, not_middle)->x, 0);
    // If every place is refused, the result is empty; the draw must not go on trying.
    EXPECT_FALSE(draw_place({{0, 1, 0}}, not_middle));
    EXPECT_FALSE(draw_place({}, not_middle));
}

}  // namespace
}  // namespace vt::racing
