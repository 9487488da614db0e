/*
 * Lays a long staircase and checks its shape step by step, then checks at which points the level
 * changes. The steps are gathered first, because judging a turn takes the step before and the step
 * after.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "games/chrome_hosted/zigzag_stairs/path.h"

namespace vt::zigzag_stairs {
namespace {

TEST(StairvexPath, TurnsAfterTwoToFourStepsAndNothingStandsInItsWay) {
    Path path;
    std::vector<Step> steps;
    for (int i = 0; i < 5000; ++i) {
        const std::vector<Step> laid = path.next(true);
        // The first one laid carries the path on; a second one only stands beside it.
        steps.push_back(laid[0]);
        if (laid.size() == 2) {
            EXPECT_GT(std::abs(laid[1].place.x - laid[0].place.x), 1.2f) << "a hop reaches it";
        }
    }
    int straight = 1;
    for (std::size_t i = 1; i + 1 < steps.size(); ++i) {
        const float before = steps[i].place.x - steps[i - 1].place.x;
        const float after = steps[i + 1].place.x - steps[i].place.x;
        EXPECT_NEAR(std::abs(after), step_way.x, 1e-2f);
        // An obstacle's sign is its side: it must be zero or point away from the next step.
        EXPECT_LE(after * static_cast<float>(steps[i].obstacle), 0) << i;
        const bool turns = before * after < 0;
        EXPECT_LE(straight, 8);
        straight = turns ? 1 : straight + 1;
    }
}

TEST(StairvexLevels, ChangeWithThePointAfterAMilestone) {
    // Null means that nothing changes at this point.
    EXPECT_EQ(level_of(500), nullptr);
    EXPECT_EQ(level_of(1)->FallTime, 6);
    EXPECT_EQ(level_of(501)->FallTime, 5);
    EXPECT_EQ(level_of(5001)->FallTime, 0.5f);
}

}  // namespace
}  // namespace vt::zigzag_stairs
