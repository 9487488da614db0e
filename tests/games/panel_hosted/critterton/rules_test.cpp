/*
 * Checks where pictures may be placed and how a run is put together, without running the program.
 * The placing rules are tried 500 times each because the places vary from call to call. Runs are
 * built for each stop in turn.
 */
#include "games/panel_hosted/critterton/critterton_journey.h"

#include <gtest/gtest.h>

#include <cmath>

namespace vt::critterton {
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

TEST(CrittertonRules, TheWindowLiesAboveTheGrassAndTheAnimalHasRoomToHop) {
    Field field{{6.7f, 5}, 1.8f, 2, 1};
    for (int i = 0; i < 500; ++i) {
        // The third number raises the window's floor, -5 + 2 + 0.9 = -2.1, and the fourth lowers
        // the animal's ceiling, 5 - 1 - 0.9 = 3.1. The last hundredth allows for rounding.
        vec2 animal, window;
        field.spread(animal, window);
        EXPECT_GE(window.y, -2.11f);
        EXPECT_LE(animal.y, 3.11f);
    }
    field.news = true;
    EXPECT_LT(field.for_window({0, 5}).y, 3) << "words stand above it";
}

TEST(CrittertonRules, AWanderingAnimalPassesTheWindowByAndStrangersStandApart) {
    const Field field{{11, 5}, 1.8f};
    for (int i = 0; i < 500; ++i) {
        const vec2 target = field.away_from({0, 0}, {-6, 1}, 1.5f);
        EXPECT_GE(distance_to_way({0, 0}, {-6, 1}, target), 1.5f);
        // A stranger must keep its distance from all places already taken, not just from the
        // nearest picture.
        const vec2 taken[] = {target, {0, 0}};
        const vec2 stranger = field.beside(taken, 3);
        for (const vec2 other : taken) EXPECT_GE(glm::distance(stranger, other), 3);
    }
}

TEST(CrittertonRules, EachRunBeginsAtItsStopAndHasAllLevels) {
    for (int stop = 0; stop < stops; ++stop) {
        const std::vector<Task> run = levels_from(stop);
        // A later stop doesn't shorten the run: it has the full number of levels and still ends at
        // the last stop.
        ASSERT_EQ(run.size(), levels);
        EXPECT_EQ(run.front().stop, stop);
        EXPECT_EQ(run.back().stop, stops - 1);
    }
}

TEST(CrittertonRules, AViewTooSmallForBothEndsTheSearch) {
    const Field field{{2, 2}, 1.8f};
    // With only 1.1 to either side no place is far enough, so the search falls back to the
    // farthest corner.
    EXPECT_EQ(field.away_from({0.1f, 0.1f}), vec2(-1.1f, -1.1f));
}

}  // namespace
}  // namespace vt::critterton
