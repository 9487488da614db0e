// Flies through the real program, with a thumb on the touch pad.
#include <cmath>

#include "tests/app/script.h"

namespace vt::flying {
namespace {

// Goes from the start screen into the air over level 1, so each test begins in flight.
class SmallPlane : public testing::Test {
  protected:
    SmallPlane() {
        game.say(R"(ReceiveGameConfigMessage {"SceneName":"Aerovane_GameCompletedScreen"})");
        game.seconds(1);
        game.click("Begin");
        game.seconds(7);
        game.click("Play");
        game.seconds(8);
    }

    /// Steers towards what `goal` names at that moment while `wanted` holds; gives how long, in tenths of a
    /// second. Pushes the stick while the thing lies aside, and lets the plane level itself when it comes
    /// into line.
    int steer(const std::function<std::string()>& goal, const std::function<bool()>& wanted) {
        // Adds nine times the change since the last step, so the stick eases off before the goal
        // is in line. A steady error of 0.1 pushes 20 pixels. One that has shrunk from 0.11 to 0.1
        // leaves 0.01, and the stick is let go.
        const auto push = [](double error, double before) {
            const double by = error + 9 * (error - before);
            return std::abs(by) < 0.03 ? 0.0 : std::clamp(by * 200, -40.0, 40.0);
        };
        double aside = 0, below = 0;
        int steps = 0;
        game.press(150, 200);
        for (; steps < 1500 && wanted(); ++steps) {
            const std::optional<Seen> seen = game.find(goal());
            // With the goal out of view both errors are 0, and the thumb rests in the middle of
            // the pad.
            const bool ahead = seen && seen->placed;
            // Errors are shares of the 400x300 window. The goal is held at 42 percent of the
            // height, a little off the middle.
            const double x = ahead ? seen->x / 400 - 0.5 : 0, y = ahead ? seen->y / 300 - 0.42 : 0;
            // Each exchange keeps the new error for the next step and hands over the old one.
            game.move(150 + push(x, std::exchange(aside, x)), 200 + push(y, std::exchange(below, y)));
            game.seconds(0.1);
        }
        game.release();
        return steps;
    }
    int collected() { return std::stoi(game.text("PickupsCurrent")); }
    int fly_through_rings(const std::function<bool()>& wanted) {
        // Asked again in each step: with 3 rings collected the goal is Ring4, and it moves on as
        // soon as the count does.
        return steer([this] { return "Ring" + std::to_string(collected() + 1) + "/Light"; }, wanted);
    }
    int fly_to_first_ring() {
        return fly_through_rings([this] { return collected() == 0; });
    }

    // The size has to agree with the 400 and 300 that steer() divides by.
    Script game{{"--size", "400x300", "--seed", "3"}};
};

TEST_F(SmallPlane, FliesThroughAllRingsOfLevel1AndStartsLevel2) {
    int most = 0;
    // Keeps the highest count so far and stops when the count falls below it, which happens when
    // the next level starts from 0.
    fly_through_rings([&] { return collected() >= std::exchange(most, std::max(most, collected())); });
    EXPECT_EQ(most, 10);
    EXPECT_EQ(collected(), 0);
    EXPECT_LT(fly_to_first_ring(), 200) << "the next level begins by itself";
    EXPECT_FALSE(game.shows("MainMenu"));
}

TEST_F(SmallPlane, FliesAtFullSpeedAfterAllThatMayHappen) {
    // The steps to the first ring at normal speed, against which the last flight is measured.
    const int usual = fly_to_first_ring();
    // Nobody steers now, so the flight goes on until it fails, for 200 seconds at most.
    for (int i = 0; i < 200 && !game.shows("FailMenu"); ++i) game.seconds(1);
    game.seconds(5);
    game.say("GameStopOrPlay 0");
    game.say("GameStopOrPlay 1");
    game.click("Revive");
    game.seconds(1);
    game.click("Pause");
    game.seconds(0.5);
    game.click("PausePanel/Card/Switches/Settings");
    game.seconds(0.5);
    game.click("Back");
    game.seconds(1.5);
    game.click("Resume");
    // The trails vanish in a crash, which makes them the sign that the island has been hit.
    steer([] { return "Island"; }, [this] { return game.shows("Trails"); });
    EXPECT_FALSE(game.shows("Trails")) << "it flies into an island";
    const Seen brakes = *game.find("Brakes");
    // This finger stays on the brakes through the restart and is lifted only in the new level,
    // where it must not leave them on.
    game.press(brakes.x, brakes.y, 1);
    game.click("Pause");
    game.seconds(0.5);
    game.click("PausePanel/Card/Restart");
    game.seconds(7);
    game.release(1);
    game.click("Play");
    game.seconds(8);
    // Three steps are 0.3 seconds. Any slow motion or braking left over would take longer.
    EXPECT_NEAR(fly_to_first_ring(), usual, 3);
    EXPECT_EQ(game.end(), 0);
    EXPECT_THAT(game.log(), testing::Not(testing::HasSubstr("error: ")));
}

}  // namespace
}  // namespace vt::flying
