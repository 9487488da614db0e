/*
 * Checks the duel's arithmetic without running the game: how the facts of a match become a score,
 * how seconds become a text, and how directions become sides, fans of shots and dodges. The score
 * cases start from one won match and change a field or two, so a wrong sum points to one part.
 * Angles are compared in degrees.
 */
#include "engine/scene/transform.h"
#include "games/action/duel/aim.h"
#include "games/action/duel/score.h"
#include "gtest/gtest.h"

namespace vt::duel {
namespace {

TEST(DuelScore, HasFourPartsOfWhichALostMatchIsWorthHalf) {
    const MatchFacts match{.won = true,
                           .seconds = 60,
                           .damage_dealt = 100,
                           .enemy_health = 100,
                           .damage_taken = 20,
                           .health = 100,
                           .seconds_in_zone = 6,
                           .zone_seconds = 10};
    // The last two parts fit 12500 * (1 - 20/100) = 10000 for the health kept and 12500 * 6/10 =
    // 7500 for the time in the zone.
    EXPECT_FLOAT_EQ(score_of(match), 25000 + 25000 + 10000 + 7500);

    MatchFacts other = match;
    other.won = false;
    EXPECT_FLOAT_EQ(score_of(other), 67500 / 2.0f);

    other = match;
    other.damage_dealt = 130;
    other.damage_taken = 130;
    EXPECT_FLOAT_EQ(score_of(other), 25000 + 25000 + 0 + 7500) << "more than all counts as all";

    other = match;
    other.seconds_in_zone = 20;
    EXPECT_FLOAT_EQ(score_of(other), 60000 + 25000) << "the zone's part has no upper end";

    // The zone's total is what its seconds are measured against, so a total of 0 must give 0
    // points and no division by zero.
    other = match;
    other.zone_seconds = 0;
    EXPECT_FLOAT_EQ(score_of(other), 60000) << "the zone gave nothing yet";
}

TEST(DuelScore, SaysTheTimeInMinutesSecondsAndHundredths) {
    EXPECT_EQ(time_played(75.5f), "01:15:50");
    EXPECT_EQ(time_played(600), "10:00:00");
    // 5.0625 is exact in binary, so its 6.25 hundredths give 06 without any rounding error.
    EXPECT_EQ(time_played(5.0625f), "00:05:06");
}

// Straight left, (-1, 0), lies on the seam of the angles and turns to neither side, while (-1,
// -0.1) already counts as left.
TEST(DuelAim, TurnsToASideButNotForShotsStraightUpOrDown) {
    const struct {
        vec2 direction;
        Side side;
    } cases[] = {{{1, 0}, Side::right},     {{1, -5}, Side::right},  {{-1, 5}, Side::left},
                 {{-1, -0.1f}, Side::left}, {{0, 1}, Side::neither}, {{0, -1}, Side::neither},
                 {{-1, 0}, Side::neither}};
    for (const auto& each : cases)
        EXPECT_EQ(side_of(angle_of(each.direction)), each.side)
            << each.direction.x << ", " << each.direction.y;
}

TEST(DuelAim, FansThreeShotsOutAcrossTheLeft) {
    const float start = glm::radians(170.0f);
    const auto ways = fan({std::cos(start), std::sin(start)});
    EXPECT_NEAR(angle_of(ways[0]), 170, 0.01f);
    // 170 + 30 = 200 degrees, which wraps to -160. The order is middle, plus 30, minus 30.
    EXPECT_NEAR(angle_of(ways[1]), -160, 0.01f);
    EXPECT_NEAR(angle_of(ways[2]), 140, 0.01f);
}

TEST(DuelAim, DodgesAtRightAnglesToABullet) {
    for (const vec2 way : {vec2(3, 2), vec2(-3, 2), vec2(4, 0), vec2(0, 4), vec2(0, -1)})
        for (const bool first : {true, false}) {
            const vec2 dodge = across(way, first);
            EXPECT_NEAR(glm::dot(dodge, way), 0, 1e-4f);
            // A zero vector would pass the check for a right angle too, so the length is checked
            // as well.
            EXPECT_GT(glm::length(dodge), 0.5f);
        }
    EXPECT_GT(across({3, 2}, true).y, 0);
    EXPECT_LT(across({3, 2}, false).y, 0);
}

}  // namespace
}  // namespace vt::duel
