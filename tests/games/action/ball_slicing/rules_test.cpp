/*
 * Checks the rules of ball slicing as plain values, without a scene or an engine. A stroke becomes
 * an angle and the angle one of four kinds of cut. Salvos and the combo window keep state between
 * calls, so the order of the calls in a test is part of what it checks.
 */
#include "games/action/ball_slicing/rules.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

namespace vt::ball_slicing {
namespace {

using testing::ElementsAre;

TEST(BallSlicingRules, ABallIsCutAlongTheStrokeWhicheverWayItGoes) {
    const struct {
        vec2 stroke;
        int cut;
    } cases[] = {{{0, 0}, 0}, {{0, 3}, 0},   {{0, -3}, 0}, {{3, 0}, 1},  {{-3, 0}, 1},
                 {{2, 2}, 2}, {{-2, -2}, 2}, {{-2, 2}, 3}, {{2, -2}, 3}, {{0.1f, 3}, 0}};
    for (const auto& [stroke, cut] : cases)
        EXPECT_EQ(cut_kind(stroke_angle(stroke)), cut) << stroke.x << ", " << stroke.y;
    // An angle exactly on the border between two kinds falls to kind 1, on either side of zero.
    for (const float limit : {22.5f, 67.5f, 112.5f, 157.5f}) {
        EXPECT_EQ(cut_kind(limit), 1) << limit;
        EXPECT_EQ(cut_kind(-limit), 1) << -limit;
    }
}

TEST(BallSlicingRules, PlainSalvosGrowUntilTheyFallBack) {
    Salvos salvos;
    std::vector<int> balls;
    // Each call moves the count on: 2 up to 7, then back to 3 and not to 2.
    for (int i = 0; i < 8; ++i) balls.push_back(salvos.regular(0, 0).balls);
    EXPECT_THAT(balls, ElementsAre(2, 3, 4, 5, 6, 7, 3, 4));
    EXPECT_EQ(salvos.regular(0, 3).balls, 0) << "three are missed";

    // With two extra balls the salvos run from 4 to 9 and fall back to 6.
    Salvos calm{.resetBallLauncherAmount = 2, .chillModeExtraBalls = 2};
    EXPECT_EQ(calm.chill(1.5f).balls, 0);
    balls.clear();
    for (int i = 0; i < 8; ++i) balls.push_back(calm.chill(80).balls);
    EXPECT_THAT(balls, ElementsAre(4, 5, 6, 7, 8, 9, 6, 7));
}

TEST(BallSlicingRules, BombsComeAmongBallsAndNeverMoreThanThree) {
    Salvos salvos;
    const Salvo first = salvos.regular(1, 0);
    EXPECT_EQ(first.balls, 3);
    EXPECT_EQ(first.bombs, 0);
    const Salvo second = salvos.regular(2, 2);
    EXPECT_EQ(second.balls, 3);
    EXPECT_EQ(second.bombs, 2);
    int most = 0;
    // Equality after a hundred salvos shows that three is reached as well as not passed.
    for (int i = 0; i < 100; ++i) most = std::max(most, salvos.regular(2, 0).bombs);
    EXPECT_EQ(most, 3);
}

// The cuts at 0.4 s count 1 and 2. At 0.6 s the window is closed although they were only 0.2 s
// ago, so a cut does not prolong it. At 0.62 s the next one is open and counts from 1.
TEST(BallSlicingRules, CutsCountTogetherWithinAWindowThatNoCutMoves) {
    ComboWindow window;
    window.pass(0.4f);
    EXPECT_EQ(window.cut(), 1);
    EXPECT_EQ(window.cut(), 2);
    window.pass(0.2f);
    EXPECT_EQ(window.cut(), 0) << "between two windows";
    window.pass(0.02f);
    EXPECT_EQ(window.cut(), 1);
}

TEST(BallSlicingRules, TheTimeIsShownInMinutesAndSeconds) {
    EXPECT_EQ(timer_text(90), "1:30");
    // Parts of a second are cut off, and a time just below zero must not show a minus.
    EXPECT_EQ(timer_text(5.5f), "0:05");
    EXPECT_EQ(timer_text(-0.1f), "0:00");
}

}  // namespace
}  // namespace vt::ball_slicing
