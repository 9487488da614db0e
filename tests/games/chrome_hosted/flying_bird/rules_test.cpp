/*
 * Checks the choices of looks and difficulty, with values out of range among them, and the turning
 * points of moving pairs.
 */
#include "games/chrome_hosted/flying_bird/rules.h"

#include <gtest/gtest.h>

namespace vt::flying_bird {
namespace {

TEST(FlyingBirdRules, UnknownChoicesPlayLikeKnownOnes) {
    for (const int skin : {-1, 5}) {
        EXPECT_EQ(look_of(skin).bird, look_of(0).bird);
        EXPECT_EQ(look_of(skin).land, look_of(0).land);
        EXPECT_EQ(look_of(skin).pillar, look_of(0).pillar);
    }
    // Unknown difficulties give a gap that is neither widened nor moving.
    for (const int difficulty : {-1, 4}) {
        EXPECT_EQ(gap_of(difficulty).widened, 0);
        EXPECT_FALSE(gap_of(difficulty).moves);
    }
    EXPECT_GT(gap_of(0).widened, gap_of(1).widened);
    EXPECT_TRUE(gap_of(3).moves);
}

TEST(FlyingBirdRules, MovingPairsTurnAtTheirEndsOnly) {
    EXPECT_EQ(next_height(highest_gap), lowest_gap);
    EXPECT_EQ(next_height(lowest_gap), highest_gap);
    // Between its ends a pair gets no new target, so it keeps its course.
    EXPECT_EQ(next_height(-0.2f), std::nullopt);
}

}  // namespace
}  // namespace vt::flying_bird
