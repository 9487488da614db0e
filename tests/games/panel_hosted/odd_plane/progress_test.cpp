#include <gtest/gtest.h>

#include "games/panel_hosted/odd_plane/rules.h"

namespace vt::odd_plane {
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

}  // namespace
}  // namespace vt::odd_plane
