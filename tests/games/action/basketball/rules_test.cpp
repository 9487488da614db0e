/*
 * Checks the rules of basketball as plain values, without a scene. A drag becomes the direction of
 * a throw, and the seconds left become the text on the clock. The two ways a basket moves keep
 * their place between calls, so those tests step them in small slices of time and watch where the
 * basket goes.
 */
#include "games/action/basketball/rules.h"

#include <gtest/gtest.h>

namespace vt::basketball {
namespace {

vec2 towards(float degrees) {
    return {std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))};
}

TEST(BasketballRules, AThrowAlwaysGoesUpwards) {
    // Near the upright the drag is followed, as with 80.5 or 109. One that leans too far left,
    // such as 111 or 179, flies at 100, and one too far right or downwards at 80.
    const struct {
        float drag, flight;
    } cases[] = {{95, 95},   {80.5f, 80.5f}, {109, 109}, {111, 100}, {150, 100},
                 {179, 100}, {79, 80},       {0, 80},    {-90, 80},  {-170, 80}};
    for (const auto& [drag, flight] : cases) {
        // The drag is 3 long, yet the result has length 1, so only its direction counts.
        const vec2 direction = throw_direction(3.0f * towards(drag));
        EXPECT_LT(glm::distance(direction, towards(flight)), 1e-3f) << drag;
    }
}

TEST(BasketballRules, TheClockShowsHundredthsCutOff) {
    EXPECT_EQ(seconds_text(20), "20,00");
    EXPECT_EQ(seconds_text(19.9999f), "19,99");
    // The nearest float to 3.05 lies just below it, and cutting off gives 304 hundredths.
    EXPECT_EQ(seconds_text(3.05f), "03,04") << "a little less than it says";
    EXPECT_EQ(seconds_text(0.5f), "00,50");
}

TEST(BasketballRules, ABasketRestsThenGoesBetweenTwoPlacesAndThenThree) {
    Round round{.centerDes = {0, 0}, .Destination = {vec2(-1, 0), vec2(1, 0), vec2(0, -1)}, .limitDes = 2};
    vec2 place{0.5f, 0};
    const auto goes_to = [&](vec2 destination, bool allowMoving) {
        // At most 300 steps of 0.02 s, so a basket that goes elsewhere fails the test and does not
        // hang it.
        for (int i = 0; i < 300 && glm::distance(place, destination) > 0.01f; ++i)
            place = round.advance(place, allowMoving, 0.02f);
        return glm::distance(place, destination) <= 0.01f;
    };
    EXPECT_TRUE(goes_to({0, 0}, false));
    EXPECT_TRUE(goes_to({-1, 0}, true));
    EXPECT_TRUE(goes_to({1, 0}, true));
    // With a limit of 2 the way wraps from the second place to the first.
    EXPECT_EQ(round.currentDestination, 0) << "the third is left out";
    round.limitDes = 3;
    EXPECT_TRUE(goes_to({-1, 0}, true));
    EXPECT_TRUE(goes_to({1, 0}, true));
    // With a limit of 3 the same two stops now lead on to the third place.
    EXPECT_EQ(round.currentDestination, 2);
}

TEST(BasketballRules, AnEasedBasketWaitsAtEachWaypointAndComesBackTheSameWay) {
    ToAndFro way{.waypoints = {{0, 0}, {1, 0}, {1, 2}}, .easeAmount = 0};
    std::vector<vec2> stops;
    float longest_step = 0;
    for (vec2 place{0}; stops.size() < 4;) {
        const vec2 next = way.advance(0.1f);
        // Two equal places in a row mean that the basket waits. The rest of the same wait is not
        // noted again.
        if (next == place && (stops.empty() || stops.back() != place)) stops.push_back(place);
        longest_step = std::max(longest_step, glm::distance(place, next));
        place = next;
    }
    EXPECT_EQ(stops, (std::vector<vec2>{{1, 0}, {1, 2}, {1, 0}, {0, 0}}));
    // Steps of 0.1 s move it 0.1 at most, also on the longer leg of 2.
    EXPECT_NEAR(longest_step, 0.1f, 1e-4f) << "without easing it is always as fast";
}

}  // namespace
}  // namespace vt::basketball
