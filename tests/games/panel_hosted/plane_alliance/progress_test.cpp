#include <gtest/gtest.h>

#include "games/panel_hosted/plane_alliance/plane_alliance_rules.h"

namespace vt::plane_alliance {
namespace {

TEST(PlaneAllianceProgress, EachWinIsWorthOnePointOverAllDragsAndCycles) {
    Progress progress;
    progress.Score = 1;  // what the first run is worth
    for (int wins = 1; wins <= 300; ++wins) {
        const int before = progress.Score;
        progress.win();
        ASSERT_EQ(progress.Score, before + 1) << wins;
        ASSERT_GE(progress.CreatCount, fewest_planes);
        ASSERT_LE(progress.CreatCount, most_planes);
        ASSERT_GT(progress.Mass, 2);
    }
    EXPECT_EQ(progress.WriteIndex, 2);
    progress.lose();
    EXPECT_EQ(progress.CreatCount, fewest_planes);
    EXPECT_EQ(progress.Score, 0);
}

TEST(PlaneAllianceProgress, LessDragIsFasterButAnOddFirstPlaneCanStillBeCompared) {
    constexpr float view = 8.5f;          // from below the bar until it is gone
    constexpr float three_are_there = 2;  // seconds; each comes a second after the last
    for (float drag = first_drag; drag > 0.6f; drag -= 0.1f) {
        EXPECT_LT(falling_speed(drag), falling_speed(drag - 0.1f));
        EXPECT_GT(view / falling_speed(drag), three_are_there + 1.9f) << drag;
    }
}

}  // namespace
}  // namespace vt::plane_alliance
