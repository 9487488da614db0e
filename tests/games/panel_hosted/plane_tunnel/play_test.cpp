/*
 * Plays the shop, the flight, the pause and the end of a flight through the real program, by
 * clicks, held fingers and messages. Each test starts a program of its own in the shop, and
 * btnPlay leads from there into the flight. A flight ends either through the pause window or in a
 * crash, which crash() waits for. The fixed seed gives the tests the same random numbers on each
 * run.
 */
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class PlaneMain : public testing::Test {
  protected:
    PlaneMain() { game_.seconds(1); }
    // Runs after each test, so an error in the log fails even a test whose own checks passed.
    ~PlaneMain() override { EXPECT_THAT(game_.log(), Not(HasSubstr("error: "))); }

    void hold(const char* button, int finger) {
        // The button has to be on the screen, since the result is read without a check.
        const Seen seen = *game_.find(button);
        game_.press(seen.x, seen.y, finger);
    }
    void crash() {
        // Nobody steers, so the plane hits something in time; this waits up to 7200 frames for it
        // to vanish.
        for (int i = 0; i < 1200 && game_.shows("plane_0"); ++i) game_.frames(6);
        game_.click("Pause");  // too late to leave without the result
        game_.frames(2);
        ASSERT_FALSE(game_.shows("PauseWindow"));
        for (int i = 0; i < 120 && !game_.shows("gameOverUI"); ++i) game_.seconds(1);
        ASSERT_TRUE(game_.shows("gameOverUI"));
        game_.seconds(1);
    }
    int number(const char* label) { return std::stoi(game_.text(label)); }

    Script game_{{"Plane_main", "--size", "1024x768", "--seed", "5"}};
};

TEST_F(PlaneMain, SellsAPlaneThatIsThereForTheNextFlight) {
    EXPECT_EQ(game_.text("btnPlay/Text"), "开 始");
    game_.say(":key insert");
    game_.click("Next");
    game_.seconds(0.5);
    // The price of the second plane, which turns 1000 coins into 900 further down.
    EXPECT_EQ(game_.text("pieceText"), "100");
    game_.click("btnPlay");
    game_.seconds(0.5);
    EXPECT_TRUE(game_.shows("noMoneyUI")) << "the shop reads the balance when it opens";
    game_.say(R"(ReceiveGameConfigMessage {"SceneName":"Plane_main","RasterName":"spiral_red_green"})");
    game_.seconds(1);
    EXPECT_EQ(game_.text("Coins/Value"), "1000");
    game_.click("Next");
    game_.seconds(0.5);
    game_.click("btnPlay");
    // Only 8 frames, so that the second tap falls right after the purchase.
    game_.frames(8);
    game_.click("btnPlay");
    game_.seconds(0.5);
    EXPECT_EQ(game_.text("btnPlay/Text"), "开 始") << "a second tap begins no flight";
    // The second tap didn't pay again either.
    EXPECT_EQ(game_.text("Coins/Value"), "900");
    game_.click("btnPlay");
    game_.seconds(1);
    // The flight uses the plane just bought: the first one starts with 50.
    EXPECT_EQ(game_.text("bulletCountText"), "80");
    game_.click("Pause");
    game_.seconds(0.5);
    game_.click("PauseWindow/Card/btnMain");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("plane_0")) << "each visit begins with the first plane";
    EXPECT_EQ(game_.text("Coins/Value"), "900");
}

TEST_F(PlaneMain, FiresWhileTheButtonIsHeldLongEnough) {
    game_.click("btnPlay");
    game_.seconds(1);
    hold("ButtonFire", 1);
    game_.frames(4);
    game_.release(1);
    game_.seconds(0.5);
    EXPECT_EQ(number("bulletCountText"), 50) << "let go before the first pair left";
    hold("ButtonFire", 1);
    game_.seconds(1);
    game_.release(1);
    EXPECT_LT(number("bulletCountText"), 50);
    // Bullets leave in pairs, and one second of firing uses no more than four of them.
    EXPECT_GE(number("bulletCountText"), 42);
}

TEST_F(PlaneMain, CrashesOnceKeepsTheBestAndFliesAgain) {
    game_.click("btnPlay");
    game_.seconds(1);
    crash();
    const int score = number("scoreTextOver");
    EXPECT_GT(score, 0);
    EXPECT_EQ(game_.text("bestScoreText"), "0") << "the best from before the flight";
    game_.click("gameOverUI/Card/Buttons/btnRestart");
    game_.seconds(1);
    crash();
    // Now the first flight's score is the best from before; the score of the second isn't looked
    // at.
    EXPECT_EQ(number("bestScoreText"), score);
    EXPECT_THAT(game_.record().ScoresList, IsEmpty());
}

TEST_F(PlaneMain, ARestartOutOfThePauseFliesOn) {
    game_.click("btnPlay");
    game_.seconds(1);
    game_.click("Pause");
    game_.seconds(1);
    game_.click("PauseWindow/Card/btnRestart");
    game_.seconds(1);
    // If the pause still held the flight, crash() would run out of turns and fail.
    crash();  // only a flight that goes on can end
}

}  // namespace
}  // namespace vt
