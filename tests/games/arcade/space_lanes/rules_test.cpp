/*
 * Checks the drawing of lines, the change of lanes and the lean of the camera as plain functions,
 * without a scene. Lines are random, so what must hold for each is asserted on each draw, while
 * the chances are judged only by sums over many draws. The other two are fed with chosen frame
 * lengths, so that their results are exact or lie in a narrow band.
 */
#include "games/arcade/space_lanes/rules.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace vt::space_lanes {
namespace {

using testing::AllOf;
using testing::Each;
using testing::Ge;
using testing::Le;

TEST(SpaceLanesRules, ALineBringsItsRocksOnLanesOfTheirOwnAndNothingGoodBehindThem) {
    constexpr int lines = 2000;
    int coins = 0, fruits = 0, shared = 0;
    for (int dif = 0; dif < 3; ++dif)
        for (int i = 0; i < lines; ++i) {
            const LineContent line =
                draw_line(difficulties[dif].minObstacles, difficulties[dif].maxObstacles, 0.5f, 0.25f);
            const std::set<int> rocks(line.obstacles.begin(), line.obstacles.end());
            ASSERT_EQ(line.obstacles.size(), dif + 1u);
            // The set drops repeated lanes, so equal sizes mean that no two rocks share one.
            ASSERT_EQ(rocks.size(), line.obstacles.size());
            ASSERT_THAT(rocks, Each(AllOf(Ge(-2), Le(2))));
            ASSERT_FALSE(line.coin && rocks.count(*line.coin));
            ASSERT_FALSE(line.fruit && rocks.count(*line.fruit));
            coins += line.coin.has_value();
            fruits += line.fruit.has_value();
            shared += line.coin && line.coin == line.fruit;
        }
    // Of 6000 lines half should bring a coin and a quarter a fruit, so 3000 and 1500 are expected.
    // The margin of 150 is about four standard deviations, which chance rarely exceeds.
    EXPECT_NEAR(coins, 3 * lines / 2, 150);
    EXPECT_NEAR(fruits, 3 * lines / 4, 150);
    EXPECT_GT(shared, 0);
    EXPECT_FALSE(draw_line(1, 2, 0, 0).coin);
}

TEST(SpaceLanesRules, ALaneChangeTakesItsTimeOrNone) {
    // A frame of 0.05 seconds covers half the change at speed 1 and all of it at 1.5. At speed 2
    // even a frame of no length completes it.
    EXPECT_FLOAT_EQ(glide(0, 0.05f, 1), 0.5f);
    EXPECT_FLOAT_EQ(glide(0, 0.05f, 1.5f), 1);
    EXPECT_FLOAT_EQ(glide(0, 0.016f, 2), 1);
    EXPECT_FLOAT_EQ(glide(0, 0, 2), 1) << "while the host pauses";
}

TEST(SpaceLanesRules, TheCameraLeansAQuarterAtMostAndComesBack) {
    float camera = 0;
    // Six seconds in steps of 0.01, enough for the camera to come to rest.
    for (int i = 0; i < 600; ++i) camera = lean(camera, 2, 0, 0.01f);
    EXPECT_GE(camera, 0.25f);
    EXPECT_LT(camera, 0.27f);
    for (int i = 0; i < 600; ++i) camera = lean(camera, 0, 0, 0.01f);
    EXPECT_NEAR(camera, 0, 0.001f);
}

}  // namespace
}  // namespace vt::space_lanes
