// Flies the bird through the real program, by what a player sees: where the gaps are and where the bird is.
#include <algorithm>
#include <utility>

#include "tests/app/script.h"

namespace vt {
namespace {

class FlyingBirdRun : public testing::Test {
  protected:
    void hold(bool wanted) {
        if (wanted == std::exchange(held_, wanted)) return;
        if (wanted)
            game_.press(300, 150);
        else
            game_.release();
    }
    /// Holds the screen while the bird is below the middle of the next gap.
    void steer() {
        const auto seen = game_.look();
        const auto bird =
            std::find_if(seen.begin(), seen.end(), [](const Seen& each) { return each.name == "Bird"; });
        ASSERT_NE(bird, seen.end());
        const Seen* next = nullptr;
        for (const Seen& each : seen) {
            const bool is_pair = each.name == "Pipe 1" || each.name == "Pipe 2";
            if (is_pair && each.x + each.width / 2 > bird->x - 12 && (!next || each.x < next->x))
                next = &each;
        }
        ASSERT_NE(next, nullptr);
        hold(bird->y > next->y + 4);
    }
    void fly(double seconds) {
        for (int i = 0; i < seconds * 10; ++i) {
            ASSERT_NO_FATAL_FAILURE(steer());
            game_.frames(6);
        }
    }

    Script game_{{"FlyingBird", "--size", "400x300"}};
    bool held_ = false;
};

TEST_F(FlyingBirdRun, ScoresUntilItHitsSomethingAndEndsOnce) {
    game_.seconds(1);
    game_.click("startGame");
    // Nothing moves before the first press.
    game_.seconds(3);
    EXPECT_FALSE(game_.shows("PanelResult"));

    // The ground ends nothing.
    game_.tap(300, 150);
    game_.seconds(6);
    EXPECT_FALSE(game_.shows("PanelResult"));

    fly(34);  // far enough for every segment to have come round
    const int score = std::stoi(game_.text("value1"));
    EXPECT_GE(score, 18);
    EXPECT_FALSE(game_.shows("PanelResult"));

    hold(true);
    game_.seconds(5);
    EXPECT_TRUE(game_.shows("PanelResult"));
    const GamesSaveDataConfig played = game_.record();
    EXPECT_EQ(played.StartGameTimeList.size(), 1u);
    EXPECT_EQ(played.EndGameTimeList.size(), 1u);
    ASSERT_EQ(played.ScoresList.size(), 1u);
    EXPECT_NEAR(std::stoi(played.ScoresList[0]), score, 1);
    EXPECT_EQ(game_.end(), 0);
}

TEST_F(FlyingBirdRun, OnlyAPressInTheRunStartsTheBird) {
    game_.seconds(1);
    game_.click("startGame");
    game_.seconds(1);
    game_.click("refresh");
    game_.frames(4);
    const double start = game_.find("Start/floor")->x;
    for (const bool flies : {false, true}) {
        game_.press(300, 150);
        game_.seconds(1);
        EXPECT_EQ(game_.find("Start/floor")->x < start, flies);
        game_.release();
        game_.frames(2);
    }
}

}  // namespace
}  // namespace vt
