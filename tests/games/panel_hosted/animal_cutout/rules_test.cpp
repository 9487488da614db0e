/*
 * Checks the rules without running the program: where the two pictures may lie, and how matches
 * add up to levels. Places are drawn 500 times, since spread() gives different ones. With a size
 * of 1.8, centres keep half of it from the edge (6.7 - 0.9 = 5.8) and two sizes, 3.6, from each
 * other.
 */
#include "games/panel_hosted/animal_cutout/rules.h"

#include <gtest/gtest.h>

#include <cmath>

namespace vt::animal_cutout {
namespace {

TEST(CrittertonRules, TheTwoLieApartAndInView) {
    const Field field{{6.7f, 5}, 1.8f};
    for (int i = 0; i < 500; ++i) {
        vec2 animal, window;
        field.spread(animal, window);
        EXPECT_TRUE(std::abs(animal.x - window.x) >= 3.6f || std::abs(animal.y - window.y) >= 3.6f);
        for (const vec2 place : {animal, window, field.away_from({0.5f, 0})}) {
            EXPECT_LE(std::abs(place.x), 5.8f);
            EXPECT_LE(std::abs(place.y), 4.1f);
        }
    }
    EXPECT_EQ(field.away_from({4, 0}), vec2(0)) << "the animal heads for the middle when that is free";
}

TEST(CrittertonRules, AViewTooSmallForBothEndsTheSearch) {
    const Field field{{2, 2}, 1.8f};
    // Centres can reach only 2 - 0.9 = 1.1 from the middle, so no place is 3.6 away. The search
    // must still end, and gives the corner farthest from the point.
    EXPECT_EQ(field.away_from({0.1f, 0.1f}), vec2(-1.1f, -1.1f));
}

TEST(CrittertonRules, SixMatchesMakeALevelAndThirtyOneLevelsAreAll) {
    Progress progress;
    for (int matches = 1; matches <= 31 * 6; ++matches) {
        ASSERT_FALSE(progress.finished());
        ASSERT_EQ(progress.match(), matches % 6 == 0);
        ASSERT_EQ(progress.level(), 1 + matches / 6);
    }
    EXPECT_TRUE(progress.finished());
}

}  // namespace
}  // namespace vt::animal_cutout
