// Plays through the real program: shoots what comes down, and flies into it.
#include "tests/app/script.h"

namespace vt::plane_wars {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class PlaneWars : public testing::Test {
  protected:
    // The finger stays down after this, so the tests steer by moving it.
    PlaneWars() {
        game.seconds(1);
        game.click("Button_StartGame");
        game.seconds(1);
        game.press(200, 250);
    }
    /// Where the first plane of that name is that hasn't passed the player.
    std::optional<double> ahead(const std::string& name) {
        // The finger is at height 250, so what is lower has passed; y grows downwards.
        for (const Seen& seen : game.look())
            if (seen.name == name && seen.y > 0 && seen.y < 250) return seen.x;
        return std::nullopt;
    }
    int score() { return std::stoi(game.text("Text_Time")); }

    Script game{{"PlaneWars", "--size", "400x300"}};
};

TEST_F(PlaneWars, ShotsScoreAndTheFirstTouchEndsTheRunOnce) {
    // Follows an enemy's column, so that the shots meet it, for at most 1800 frames.
    for (int i = 0; i < 300 && score() == 0; ++i) {
        if (const auto x = ahead("Enemy")) game.move(*x, 250);
        game.frames(6);
    }
    const int shot_down = score();
    EXPECT_GE(shot_down, 10);
    EXPECT_THAT(game.record().ScoresList, IsEmpty());

    // Under the boss its bullets can't be missed.
    for (int i = 0; i < 600 && game.shows("Player"); ++i) {
        if (const auto x = ahead("BossBullet")) game.move(*x, 250);
        game.frames(6);
    }
    // Read once the plane is gone; the record must hold this very score, and only once although
    // five more seconds pass.
    const std::string last = game.text("Text_Time");
    game.seconds(5);
    EXPECT_TRUE(game.shows("UGUI_Settlement/Ground"));
    EXPECT_THAT(game.record().ScoresList, ElementsAre(last));
}

TEST_F(PlaneWars, WhoStaysWhereHeIsLosesTheShieldThenThePlaneAndSeesByWhat) {
    EXPECT_TRUE(game.shows("Protection"));
    for (int i = 0; i < 120 && game.shows("Protection"); ++i) game.seconds(1);
    // The touch that took the shield must leave the plane flying.
    EXPECT_TRUE(game.shows("Player"));
    for (int i = 0; i < 120 && game.shows("Player"); ++i) game.seconds(1);
    EXPECT_FALSE(game.shows("Player"));
    EXPECT_TRUE(game.shows("Culprit/Ring"));
}

TEST_F(PlaneWars, StarsAreCaughtByFlyingThroughThem) {
    const std::string none = game.text("Text_Score");
    // Ends at the first star caught, or early if the plane is lost, in which case the last check
    // fails.
    for (int i = 0; i < 200 && game.text("Text_Score") == none && game.shows("Player"); ++i) {
        if (const auto x = ahead("Star")) game.move(*x, 250);
        game.frames(6);
    }
    EXPECT_EQ(none, "0/5");
    EXPECT_EQ(game.text("Text_Score"), "1/5");
}

}  // namespace
}  // namespace vt::plane_wars
