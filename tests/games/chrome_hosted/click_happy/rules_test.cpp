/*
 * Checks the rules of picture finding without running the program: what deal puts into a grid, and
 * how a Round goes from start to its end. A Round takes taps after confirm; tap and pass then
 * report through flags what the tap or the passing time has caused.
 */
#include "games/chrome_hosted/click_happy/click_happy_rules.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace vt::click_happy {
namespace {

// A run begins with 20 points and moves in tens: three hits reach 50 and win, two mistakes reach 0
// and lose.
constexpr ClickHappyConfig config{.Score = 20, .PassScore = 50, .ReshTime = 3, .DownTime = 5};

TEST(ClickHappyRules, TheTargetIsInTheGridOnceWhateverTheSkin) {
    for (const int pictures : {81, 9, 5, 2})
        for (int i = 0; i < 50; ++i) {
            const Deal dealt = deal(pictures, 9);
            ASSERT_EQ(dealt.pictures.size(), 9u);
            ASSERT_EQ(std::count(dealt.pictures.begin(), dealt.pictures.end(), dealt.target), 1);
            // With fewer pictures than cells some must repeat, though never the target.
            if (pictures >= 9) {
                ASSERT_EQ(std::set<int>(dealt.pictures.begin(), dealt.pictures.end()).size(), 9u);
            }
        }
}

TEST(ClickHappyRules, ARunIsWonOrLostOnce) {
    Round run;
    run.start(config);
    EXPECT_FALSE(run.tap(true, false).hit);
    run.confirm();
    EXPECT_TRUE(run.tap(true, false).mixed);
    EXPECT_FALSE(run.tap(true, false).won);
    EXPECT_TRUE(run.tap(true, false).won);
    EXPECT_FALSE(run.tap(false, false).mistake);
    // Confirming after the end must not set the run going again.
    run.confirm();
    EXPECT_FALSE(run.playing());
    EXPECT_EQ(run.score(), 50);

    run.start(config);
    run.confirm();
    EXPECT_TRUE(run.tap(false, false).mistake);
    EXPECT_TRUE(run.tap(false, false).lost);
    EXPECT_FALSE(run.pass(100).too_slow);
    EXPECT_EQ(run.score(), 0);
}

TEST(ClickHappyRules, ATapWhereTheTargetJustWasCostsNothing) {
    Round run;
    run.start(config);
    run.confirm();
    EXPECT_TRUE(run.tap(true, false).hit);
    EXPECT_FALSE(run.tap(false, true).mistake);
    EXPECT_TRUE(run.tap(true, true).hit);
    EXPECT_TRUE(run.tap(false, false).mistake);
    // Half a second later the target's former place is a mistake like any other.
    run.pass(0.5f);
    EXPECT_TRUE(run.tap(false, true).mistake);
}

TEST(ClickHappyRules, TimeMixesTheGridAndPunishesSlowness) {
    Round run;
    run.start(config);
    run.confirm();
    EXPECT_FALSE(run.pass(3).mixed);
    // Exactly 3 seconds don't mix the grid yet, anything beyond does. The 1.9 seconds left are
    // then given as 2.
    EXPECT_TRUE(run.pass(0.1f).mixed);
    EXPECT_EQ(run.seconds_left(), 2);
    EXPECT_TRUE(run.pass(2).too_slow);
    EXPECT_EQ(run.score(), 10);
    EXPECT_EQ(run.seconds_left(), 5);
    EXPECT_TRUE(run.pass(5).lost);
}

}  // namespace
}  // namespace vt::click_happy
