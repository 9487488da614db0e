// Climbs from platform to platform with one finger on the screen; then steers past all of them.
#include <algorithm>
#include <cmath>

#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

constexpr double unit = 600 / 17.0;  // pixels
constexpr double pixels_a_unit = 100;
constexpr double feet = 0.85;
constexpr double gravity = 9.8;
constexpr int reaction = 3;    // frames
constexpr double reach = 0.6;  // units in that time

class HopscalePlay : public testing::Test {
  protected:
    void SetUp() override {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(0.5);
    }
    int score() { return std::atoi(game_.text("value1").c_str()); }
    /// A finger that comes down in the middle each time moves the jumper by so many units.
    void steer(double units) {
        game_.press(400, 300);
        game_.frames(1);
        game_.move(400 + units * pixels_a_unit, 300);
        game_.frames(1);
        game_.release();
        game_.frames(reaction - 2);
    }
    /// Goes towards the highest platform on which it can still land.
    void climb(const Seen& jumper) {
        const double speed = (last_height_ - jumper.y) / unit * 60 / reaction;
        last_height_ = jumper.y;
        double way = 0;
        double highest = 1e9;
        for (const Seen& seen : game_.children("Hopscale/GameManager")) {
            const double below = (seen.y - jumper.y) / unit - feet;
            const double there = speed * speed + 2 * gravity * below;
            if (!seen.placed || seen.name == "1" || there < 0 || seen.y > highest) continue;
            const double aside = (seen.x - jumper.x) / unit;
            const double frames = (speed + std::sqrt(there)) / gravity * 60;
            if (std::abs(aside) > frames / reaction * reach || (speed < 0 && below < 0)) continue;
            highest = seen.y;
            way = aside;
        }
        if (std::abs(way) > 0.2)
            steer(std::clamp(way, -reach, reach));
        else
            game_.frames(reaction);
    }
    Script game_{{"Hopscale", "--size", "800x600", "--seed", "1"}};
    double last_height_ = 0;
};

TEST_F(HopscalePlay, PlatformsLeftBelowCountUntilTheJumperFalls) {
    for (int i = 0; i < 1000 && score() < 10; ++i)
        if (const std::optional<Seen> jumper = game_.find("Hopscale/Player")) climb(*jumper);
    EXPECT_GE(score(), 10);
    for (int i = 0; i < 200 && !game_.shows("PanelResult"); ++i) {
        const std::optional<Seen> jumper = game_.find("Hopscale/Player");
        if (jumper && jumper->x < 750) steer(reach);
        game_.frames(reaction);
    }
    ASSERT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(game_.text("bureauScore")));
}

TEST_F(HopscalePlay, WhoeverLeavesTheFirstPlatformFallsAndCountsNothing) {
    for (int i = 0; i < 12; ++i) steer(-reach);
    game_.seconds(4);
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

}  // namespace
}  // namespace vt
