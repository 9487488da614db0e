/*
 * Checks how pictures are dealt to the grid and how a run is scored, without the game's screen. A
 * deal goes through LevelRandom, then fill_up makes it as large as the grid. A Round takes start,
 * then confirm, and only then counts taps and time.
 */
#include "games/chrome_hosted/picture_finding/rules.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace vt::picture_finding {
namespace {

// A run begins with 20 points and is won at 50; a hit gives 10, a mistake or slowness takes 10.
constexpr ClickHappyConfig config{.Score = 20, .PassScore = 50, .ReshTime = 3, .DownTime = 5};

TEST(ClickHappyRules, EveryCellHasAPictureOfItsOwn) {
    for (const int cells : {9, 81}) {
        std::vector<int> dealt = LevelRandom(81, cells);
        ListRandom(dealt);
        ASSERT_EQ(std::set<int>(dealt.begin(), dealt.end()).size(), static_cast<std::size_t>(cells));
    }
}

TEST(ClickHappyRules, TheTargetIsThereOnceHoweverFewPicturesThereAre) {
    for (const int pictures : {2, 5, 80, 81}) {
        std::vector<int> dealt = LevelRandom(pictures, 81);
        const int target = dealt.back();
        // With two pictures the target stays single and the other one fills the remaining 80
        // cells.
        fill_up(dealt, 81, target);
        EXPECT_EQ(dealt.size(), 81u);
        EXPECT_EQ(std::count(dealt.begin(), dealt.end(), target), 1) << pictures;
    }
    // With a single picture there is nothing else to fill up with, so the target itself repeats.
    std::vector<int> dealt = LevelRandom(1, 9);
    fill_up(dealt, 9, 0);
    EXPECT_EQ(dealt, std::vector<int>(9, 0));
}

TEST(ClickHappyRules, ARunIsWonOrLostOnce) {
    Round run;
    run.start(config);
    // Not confirmed yet, so the tap doesn't count.
    EXPECT_FALSE(run.tap(true).hit);
    run.confirm();
    EXPECT_TRUE(run.tap(true).mixed);
    EXPECT_FALSE(run.tap(true).won);
    EXPECT_TRUE(run.tap(true).won);
    EXPECT_FALSE(run.tap(false).mistake);
    run.confirm();
    EXPECT_FALSE(run.playing());
    EXPECT_EQ(run.score(), 50);

    run.start(config);
    run.confirm();
    EXPECT_TRUE(run.tap(false).mistake);
    EXPECT_TRUE(run.tap(false).lost);
    EXPECT_FALSE(run.pass(100).too_slow);
    EXPECT_EQ(run.score(), 0);
}

TEST(ClickHappyRules, TimeMixesTheGridAndPunishesSlowness) {
    Round run;
    run.start(config);
    run.confirm();
    EXPECT_FALSE(run.pass(3).mixed);
    EXPECT_TRUE(run.pass(0.1f).mixed);
    // 5 - 3.1 leaves 1.9 seconds, shown rounded up.
    EXPECT_EQ(run.seconds_left(), 2);
    EXPECT_TRUE(run.pass(2).too_slow);
    EXPECT_EQ(run.score(), 10);
    EXPECT_EQ(run.seconds_left(), 5);
    EXPECT_TRUE(run.pass(5).lost);
}

}  // namespace
}  // namespace vt::picture_finding
