/*
 * Checks how progress changes with wins, a loss and stored values, without playing the game. One
 * test drives a single Progress through 300 wins and then a loss; the other puts values into
 * Preferences and reads them back through Progress::load(). The store has to be written before
 * each load, and each round of a loop overwrites the value of the round before.
 */
#include "engine/storage/preferences.h"
#include "games/panel_hosted/odd_plane/rules.h"
#include "tests/engine/engine_fixture.h"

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
    // A loss takes back both the number of planes and the points.
    progress.lose();
    EXPECT_EQ(progress.CreatCount, fewest_planes);
    EXPECT_EQ(progress.Score, 0);
}

struct PlaneAllianceStore : EngineTest {};

TEST_F(PlaneAllianceStore, AnOddCountOrDragOfPlanesIsTheNearestThatThereIs) {
    // Counts are held within 4 to 12: -5 becomes 4, 7 stays, and two thousand million, which still
    // fits an int, becomes 12.
    for (const auto& [stored, planes] : {std::pair(-5, 4), {7, 7}, {2'000'000'000, 12}}) {
        Preferences::set("PlaneAllianceCreatCount", stored);
        EXPECT_EQ(Progress::load().CreatCount, planes);
    }
    for (const auto& [stored, drag] : {std::pair(-50.0f, 2.5f), {7.5f, 7.5f}, {1e9f, 10.0f}}) {
        Preferences::set("PlaneAllianceMass", stored);
        EXPECT_EQ(Progress::load().Mass, drag) << "with too much of it they never come down";
    }
}

}  // namespace
}  // namespace vt::odd_plane
