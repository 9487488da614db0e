/*
 * Plays the plane game from outside through a Script: the tests find buttons and labels by name,
 * press them with numbered fingers, let time pass and compare what is shown. They cover buying,
 * shooting, steering with two thumbs, pausing and the best score. Each test gets a game of its
 * own, and its log must be free of errors at the end.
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
    ~PlaneMain() override { EXPECT_THAT(game_.log(), Not(HasSubstr("error: "))); }

    // Leaves the finger down; the test releases it by the same number. The button must be on
    // screen, as the result of the search is used unchecked.
    void hold(const char* button, int finger) {
        const Seen seen = *game_.find(button);
        game_.press(seen.x, seen.y, finger);
    }
    // Nobody steers, so the plane hits something sooner or later; two minutes are the limit. A
    // failed ASSERT leaves only this helper, and the test goes on after it.
    void crash() {
        for (int i = 0; i < 120 && !game_.shows("gameOverUI"); ++i) game_.seconds(1);
        ASSERT_TRUE(game_.shows("gameOverUI"));
        game_.seconds(1);
    }
    int number(const char* label) { return std::stoi(game_.text(label)); }

    // The fixed seed makes each flight repeatable, and the width of 1024 puts the middle at the
    // 512 that the tests compare with.
    Script game_{{"Plane_main", "--size", "1024x768", "--seed", "5"}};
};

TEST_F(PlaneMain, SellsAPlaneThatIsThereForTheNextFlight) {
    EXPECT_EQ(game_.text("btnPlay/Text"), "开 始");
    game_.click("Next");
    game_.seconds(0.5);
    EXPECT_EQ(game_.text("pieceText"), "100");
    game_.click("btnPlay");
    game_.seconds(0.5);
    EXPECT_TRUE(game_.shows("noMoneyUI"));
    game_.click("noMoneyUI/Card/Close");
    // Brings in the money that was lacking. The purchase then succeeds, and the 900 left after a
    // price of 100 show that there were 1000.
    game_.say(":key insert");
    game_.click("btnPlay");
    game_.seconds(0.5);
    EXPECT_EQ(game_.text("btnPlay/Text"), "开 始");
    EXPECT_EQ(game_.text("Coins/Value"), "900");
    game_.seconds(2);
    game_.click("btnPlay");
    game_.seconds(1);
    EXPECT_EQ(game_.text("bulletCountText"), "80");
    game_.click("Pause");
    game_.seconds(0.3);
    game_.click("btnMain");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("plane_1")) << "the plane that was flown is shown first";
    EXPECT_EQ(game_.text("Coins/Value"), "900");
}

// Each click is a press and a release at once; it must give exactly one shot, neither lost nor
// doubled.
TEST_F(PlaneMain, ShootsAtEachTapHoweverShort) {
    game_.click("btnPlay");
    game_.seconds(1);
    const int before = number("bulletCountText");
    for (int i = 0; i < 3; ++i) {
        game_.click("ButtonFire");
        game_.seconds(0.2);
    }
    EXPECT_EQ(number("bulletCountText"), before - 3);
}

TEST_F(PlaneMain, CountsTheWayFromTheStartAndTeachesOneThingAtATime) {
    game_.click("btnPlay");
    game_.seconds(2);
    EXPECT_GE(number("scoreText"), 1);
    EXPECT_TRUE(game_.shows("ButtonFire/Hand"));
    EXPECT_FALSE(game_.shows("ButtonRight/Hand"));
    EXPECT_THAT(game_.text("Notice/Words"), HasSubstr("开火"));
    // Holding the button is what was to be learnt, so its hand has to be gone afterwards.
    hold("ButtonFire", 1);
    game_.seconds(1);
    game_.release(1);
    EXPECT_FALSE(game_.shows("ButtonFire/Hand")) << "it is broken";
}

TEST_F(PlaneMain, FliesShootsCrashesOnceAndFliesAgain) {
    game_.click("btnPlay");
    game_.seconds(1);
    hold("ButtonFire", 1);
    game_.seconds(1);
    game_.release(1);
    EXPECT_LT(number("bulletCountText"), 50);
    EXPECT_GE(number("bulletCountText"), 42);
    crash();
    const int score = number("scoreTextOver");
    EXPECT_GT(score, 0);
    // The card shows the best as it was before this flight: 0 after the first crash, and the first
    // score after the second one.
    EXPECT_EQ(game_.text("bestScoreText"), "0") << "the best from before the flight";
    game_.click("gameOverUI/Card/Buttons/btnRestart");
    game_.seconds(1);
    crash();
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
    crash();  // only a flight that goes on can end
}

TEST_F(PlaneMain, CountsDownBeforeAPausedFlightGoesOn) {
    game_.click("btnPlay");
    game_.seconds(1);
    // Adds up the widths of all lamps in view, which change while the plane flies. An equal sum
    // therefore means that the flight stands still, and as nothing moves, it can be compared
    // exactly.
    const auto ahead = [&] {
        double widths = 0;
        for (const Seen& seen : game_.look()) widths += seen.name == "Lamps" ? seen.width : 0;
        return widths;
    };
    // Leaving and coming back is enough to pause the game; the pause button is not touched.
    game_.say(":background on");
    game_.say(":background off");
    game_.seconds(1);
    ASSERT_TRUE(game_.shows("PauseWindow/Card/Resume")) << "who comes back finds a pause";
    const double before = ahead();
    game_.click("PauseWindow/Card/Resume");
    game_.seconds(1);
    EXPECT_EQ(ahead(), before);
    EXPECT_TRUE(game_.shows("Countdown"));
    // Pressed during the countdown on purpose: the roll has to start with the flight, without a
    // second press.
    hold("ButtonLeft", 1);
    game_.seconds(0.8);
    EXPECT_FALSE(game_.shows("Countdown"));
    EXPECT_NE(ahead(), before);
    EXPECT_LT(game_.find("plane_0")->x, 512 - 20) << "the thumb was there in time";
}

TEST_F(PlaneMain, EachThumbStopsItsOwnRollOnly) {
    game_.click("btnPlay");
    game_.seconds(0.5);
    hold("ButtonLeft", 1);
    game_.frames(10);
    hold("ButtonRight", 2);
    game_.frames(10);
    // Finger 1 lets go of the left button while finger 2 still holds the right one; only the left
    // roll may end.
    game_.release(1);
    game_.seconds(0.4);
    EXPECT_GT(game_.find("plane_0")->x, 512 + 40) << "the roll to the right goes on, ahead of the camera";
    game_.release(2);
}

TEST_F(PlaneMain, AThumbSlidesFromOneRollToTheOther) {
    game_.click("btnPlay");
    game_.seconds(0.5);
    hold("ButtonLeft", 1);
    game_.frames(20);
    EXPECT_LT(game_.find("plane_0")->x, 512 - 20);
    const Seen right = *game_.find("ButtonRight");
    // The finger moves without being lifted, so the right button has to take over from the left
    // one without a new press.
    game_.move(right.x, right.y, 1);
    game_.frames(40);
    EXPECT_GT(game_.find("plane_0")->x, 512 + 20);
    game_.release(1);
    game_.seconds(1);
    EXPECT_NEAR(game_.find("plane_0")->x, 512, 15) << "nothing is held any more";
}

TEST_F(PlaneMain, KeepsTheBestOfAFlightThatTheHostEnds) {
    game_.click("btnPlay");
    game_.seconds(3);
    while (number("scoreText") < 1) game_.frames(10);
    // The host opens the game anew in the middle of a flight. No crash has stored the score, and
    // still it must show up as the best.
    game_.say(R"(ReceiveGameConfigMessage {"SceneName":"Plane_main","RasterName":"spiral_red_green"})");
    game_.seconds(1);
    EXPECT_GE(number("Best/Value"), 1);
}

}  // namespace
}  // namespace vt
