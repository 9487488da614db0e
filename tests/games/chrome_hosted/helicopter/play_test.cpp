// Flies the helicopter through the real program, by what a player sees.
#include <algorithm>
#include <cmath>
#include <utility>

#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

class WhirlmondPlay : public testing::Test {
  protected:
    void start() {
        game_.seconds(1);
        game_.click("startGame");
        game_.seconds(1.5);  // the hangar is closed by then
    }
    void hold(bool wanted) {
        // exchange stores the new state and returns the old one, so a press or release goes out
        // only on a change and steer can call this each round.
        if (wanted == std::exchange(held_, wanted)) return;
        if (wanted)
            game_.press(300, 200);
        else
            game_.release();
    }
    bool over() { return game_.shows("PanelResult"); }

    /// Flies where the least is to be feared and the most to be got.
    void steer() {
        const auto seen = game_.look();
        const auto helicopter = std::find_if(seen.begin(), seen.end(),
                                             [](const Seen& each) { return each.name == "Helicopter"; });
        // With no helicopter in view the finger stays as it was.
        if (helicopter == seen.end()) return;
        double best = 0, best_cost = 1e9;
        std::vector<std::pair<double, double>> shots, targets;
        for (const Seen& each : seen) {
            const double ahead = each.x - helicopter->x;
            // What lies more than 10 behind can't be hit or got any more.
            if (ahead < -10) continue;
            if ((each.name == "Bullet" || each.name == "Rocket" || each.name == "Mine") && ahead < 130)
                shots.emplace_back(each.y, ahead);
            if (each.name == "Soldier" || each.name == "Boss") targets.emplace_back(each.y, 1);
            if (each.name == "Parachutist") targets.emplace_back(each.y, 3);
        }
        // Tries the heights 50 to 250. Distance, shots and targets are weighed in one sum: a shot
        // 50 ahead costs 4 - 1 = 3, just what a parachutist at the same height is worth.
        for (double height = 50; height < 255; height += 10) {
            // Small enough to decide only between heights that are otherwise alike: 100 units away
            // cost 1, as much as a soldier brings.
            double cost = std::abs(height - helicopter->y) * 0.01;
            for (const auto& [y, ahead] : shots)
                if (std::abs(y - height) < 22) cost += 4 - ahead / 50;
            for (const auto& [y, worth] : targets)
                if (std::abs(y - height) < 14) cost -= worth;
            // The strict comparison keeps the first of equal heights, and the first one tried
            // always beats the start value.
            if (cost < best_cost) best = height, best_cost = cost;
        }
        // Holding has to make y smaller and letting go has to make it larger, or this would steer
        // away from the best height.
        hold(helicopter->y > best);
    }

    Script game_{{"Whirlmond", "--size", "400x300", "--seed", "3"}};
    bool held_ = false;
};

TEST_F(WhirlmondPlay, APlayerWhoDodgesBeatsTheFirstLevelAndBanksTheCoins) {
    start();
    // Nothing comes before the first touch.
    game_.seconds(5);
    EXPECT_FALSE(game_.shows("Soldier"));
    EXPECT_EQ(game_.text("value1"), "200");

    for (int i = 0; i < 1500 && !over(); ++i) {
        steer();
        game_.frames(6);
    }
    // Lifts the finger before the panel is clicked, so that held_ and the real finger agree in the
    // next run.
    hold(false);
    ASSERT_TRUE(over());
    const GamesSaveDataConfig played = game_.record();
    EXPECT_THAT(played.LevelNameList, ElementsAre("第1关*"));
    EXPECT_THAT(played.ScoresList, ElementsAre(game_.text("bureauScore")));
    EXPECT_GE(std::stoi(played.ScoresList[0]), 50) << "the boss is beaten";

    // The first drone was free; the next run's hangar shows the same coins.
    const std::string coins = game_.text("gold");
    game_.seconds(2);
    game_.click("continueGame");
    game_.seconds(1);
    game_.click("startGame");
    // Much shorter than the wait in start(), because the hangar's labels must be read while it is
    // still open.
    game_.frames(20);
    EXPECT_EQ(game_.text("totalCoinInHangar"), coins);
    EXPECT_TRUE(game_.shows("Drone1"));
    EXPECT_EQ(game_.end(), 0);
}

TEST_F(WhirlmondPlay, ATouchBeginsTheLevelWhileTheHangarIsOpen) {
    // Doesn't use start(), which waits until the hangar is closed. The touch comes 0.3 seconds
    // after the click, and a soldier within the next seconds shows that the level took it as its
    // beginning.
    game_.seconds(1);
    game_.click("startGame");
    game_.seconds(0.3);
    hold(true);
    game_.frames(6);
    hold(false);
    game_.seconds(4);
    EXPECT_TRUE(game_.shows("Soldier"));
}

TEST_F(WhirlmondPlay, AThumbThatIsBackRightAfterARetryBeginsTheLevel) {
    start();
    // Frames between the click and the finger's return. Each round lifts the finger at its end,
    // since hold would otherwise send no new press in the next one.
    for (const int wait : {1, 4, 7, 8, 9, 10}) {
        game_.click("refresh");
        game_.frames(wait);
        hold(true);
        game_.seconds(1.5);
        EXPECT_TRUE(game_.shows("Shot")) << wait;
        hold(false);
        game_.frames(2);
    }
}

TEST_F(WhirlmondPlay, WhoLeavesBeforeTheResultKeepsTheCoins) {
    start();
    // Steers until the first coins are banked, then lets go. The loop ends when value1, which
    // starts at 200, has come down to 0.
    int coins = 0;
    for (int i = 0; i < 1500 && game_.text("value1") != "0"; ++i) {
        if (coins == 0)
            steer();
        else
            hold(false);  // until it is shot down
        game_.frames(6);
        // An empty label would make stoi throw. The leading zero turns it into 0 and leaves a
        // number as it is: "035" is 35.
        coins = std::stoi("0" + game_.text("value3"));
    }
    ASSERT_GT(coins, 0);
    // The run has to be left between the fall of value1 to 0 and the result panel, otherwise the
    // coins might have been kept by the result.
    ASSERT_FALSE(over());
    game_.say(R"(ReceiveGameConfigMessage {"SceneName":"Whirlmond","RasterName":"spiral_red_green"})");
    game_.seconds(2);
    game_.click("startGame");
    game_.frames(20);
    EXPECT_EQ(game_.text("totalCoinInHangar"), std::to_string(coins));
}

TEST_F(WhirlmondPlay, WhoStaysOnTheGroundLosesOnce) {
    start();
    // One short touch begins the level; after it nobody steers.
    hold(true);
    game_.frames(6);
    hold(false);
    for (int i = 0; i < 150 && !over(); ++i) game_.seconds(1);
    ASSERT_TRUE(over());
    // Time in which a second loss would add another score to the record.
    game_.seconds(5);
    EXPECT_EQ(game_.record().ScoresList.size(), 1u);
    EXPECT_EQ(game_.end(), 0);
}

}  // namespace
}  // namespace vt
