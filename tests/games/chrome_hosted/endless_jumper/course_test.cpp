/*
 * Checks how a course picks the kind of its next platform: the weights lie end to end in the order
 * of the kinds, and a number up to their total falls into one of them.
 */
#include <gtest/gtest.h>

#include "games/chrome_hosted/endless_jumper/course.h"

namespace vt::endless_jumper {
namespace {

TEST(HopscaleCourse, ADrawOnABoundaryTakesTheEarlierKind) {
    const Hopscale_GameSetting course;
    EXPECT_EQ(course.kind_at(0), normal);
    EXPECT_EQ(course.kind_at(50), normal);
    EXPECT_EQ(course.kind_at(50.1f), broken);
    EXPECT_EQ(course.kind_at(62), broken);
    EXPECT_EQ(course.kind_at(course.total()), up_and_down);
}

TEST(HopscaleCourse, NoneOfTheFirstPlatformsBreaks) {
    Hopscale_GameSetting course;
    for (TileSetting& tile : course.tiles) tile.weight = 0;
    // With all the weight on broken, the first platforms must still become something else.
    course.tiles[broken].weight = 1;
    for (int i = 0; i < 200; ++i) EXPECT_NE(course.draw(true), broken);
    EXPECT_EQ(course.draw(false), broken);
}

}  // namespace
}  // namespace vt::endless_jumper
