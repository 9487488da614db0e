// Plays Wendrow through the real program by what a player sees.
#include "tests/games/arcade_template/curved_track/roller.h"

namespace vt::curved_track {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class WendrowPlay : public testing::Test {
  protected:
    // Runs after each test, so every one of them also fails when the game has logged an error.
    ~WendrowPlay() override { EXPECT_THAT(game_.log(), Not(HasSubstr("error: "))); }

    void begin() {
        game_.seconds(1);
        game_.click("Play");
        game_.seconds(1);
    }
    void lose() {
        // Without steering, the run has to end within 30 seconds. The wait after it lets the time
        // pass in which taps on the panel are still ignored.
        for (int i = 0; i < 60 && !game_.shows("Restart"); ++i) game_.seconds(0.5);
        ASSERT_TRUE(game_.shows("Restart"));
        game_.seconds(1);
    }

    Script game_{{"Wendrow", "--size", "800x600", "--seed", "2"}};
    Roller player_{game_, 800, 600};
};

TEST_F(WendrowPlay, WhoReadsTheSignsPassesGatesAndScores) {
    begin();
    player_.play(90, 3);
    EXPECT_EQ(player_.gates(), 3);
    EXPECT_GE(std::stoi(game_.text("Score")), 10);
}

TEST_F(WendrowPlay, ASwipeOverATenthOfTheScreenLeadsToTheNextLane) {
    begin();
    player_.swipe(16);
    game_.frames(5);
    EXPECT_NEAR(player_.aside(), 16, 1.5);
    // This would lead to 32, but the track stops the ball at 20. From there 60 units to the left
    // would lead to -40, and it stops at -25.
    player_.swipe(16);
    game_.frames(5);
    EXPECT_NEAR(player_.aside(), 20, 1.5) << "the right edge";
    player_.swipe(-60);
    game_.frames(5);
    EXPECT_NEAR(player_.aside(), -25, 1.5) << "the left edge";

    // A second finger rests on the screen during the whole swipe, so the ball has to stay at the
    // left edge.
    game_.press(400, 300, 1);
    game_.frames(2);
    player_.swipe(16);
    game_.release(1);
    game_.frames(5);
    EXPECT_NEAR(player_.aside(), -25, 1.5) << "two fingers steer nothing";
}

TEST_F(WendrowPlay, AnotherColourEndsTheRunAndStaysInView) {
    begin();
    lose();
    const auto ring = game_.find("FatalRing");
    ASSERT_TRUE(ring);
    // Places are those of the middles, so half the heights are needed to compare the ring's lower
    // edge with the upper edge of the result.
    EXPECT_LT(ring->y + ring->height / 2, game_.find("Result")->y - game_.find("Result")->height / 2);
    EXPECT_GT(ring->y, 0);
    EXPECT_FALSE(game_.shows("PlayerBall/Trail"));
    EXPECT_THAT(game_.record().ScoresList, IsEmpty());

    game_.click("Restart");
    game_.seconds(1.5);
    EXPECT_TRUE(game_.shows("PlayerBall")) << "starts without the title";
    EXPECT_FALSE(game_.shows("Play"));
    lose();
}

TEST_F(WendrowPlay, AFingerThatStillPlaysWhenTheRunEndsStartsNoOther) {
    begin();
    // Tapping every tenth of a second makes sure that a finger is still busy when the panel
    // appears.
    for (int i = 0; i < 300 && !game_.shows("Restart"); ++i) {
        game_.tap(400, 510);
        game_.seconds(0.1);
    }
    const auto restart = game_.find("Restart");
    ASSERT_TRUE(restart);
    // This tap comes right after the end and must be ignored. The same tap a second later starts
    // the next run.
    game_.tap(restart->x, restart->y);
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("Restart"));
    game_.tap(restart->x, restart->y);
    game_.seconds(1);
    EXPECT_FALSE(game_.shows("Restart"));
}

}  // namespace
}  // namespace vt::curved_track
