// Plays the race through the real program.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::HasSubstr;
using testing::Not;

class BrakklePlay : public testing::Test {
  protected:
    BrakklePlay() { game_.seconds(1); }
    ~BrakklePlay() override {
        EXPECT_THAT(game_.log(), Not(HasSubstr("error: ")));
        EXPECT_EQ(game_.end(), 0);
    }
    // The program starts with two lessons, and a tap closes one at a time; the half second lets
    // the next appear before it is tapped.
    void skip_lessons() {
        for (int i = 0; i < 2; ++i) {
            game_.tap(200, 150);
            game_.seconds(0.5);
        }
    }
    // x and y are pixels from the middle of the window, y downwards, so (0, -60) is a swipe up.
    // Two frames run after the release, which the waits in the tests have to count in.
    void swipe(double x, double y) {
        game_.press(200, 150);
        game_.frames(3);
        game_.move(200 + x, 150 + y);
        game_.frames(2);
        game_.release();
        game_.frames(2);
    }
    /// Which way the car is turned, by how far its look reaches to either side.
    bool turns() { return game_.find("Player/Car")->width > straight_ * 1.15; }

    Script game_{{"Brakkle", "--size", "400x300", "--seed", "5"}};
    // Width of the car while it drives straight ahead. A test has to measure it before turns() is
    // asked: against 0 any width would count as turned.
    double straight_ = 0;
};

TEST_F(BrakklePlay, TheFirstTitleOfAllShowsHowToSteer) {
    EXPECT_TRUE(game_.shows("SwipeLR"));
    game_.tap(200, 150);
    game_.seconds(0.5);
    EXPECT_FALSE(game_.shows("SwipeLR"));
    EXPECT_TRUE(game_.shows("SwipeUp"));
    game_.tap(200, 150);
    game_.seconds(0.5);
    EXPECT_FALSE(game_.shows("Tutorial"));
    game_.click("Play");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("Speed"));
}

TEST_F(BrakklePlay, ASwipeIsMeasuredFromTheLastRecordedPress) {
    skip_lessons();
    game_.click("Play");
    game_.seconds(1);
    straight_ = game_.find("Player/Car")->width;
    swipe(2, 1);
    EXPECT_FALSE(turns()) << "a tap";
    swipe(60, 0);
    // With the two frames inside swipe() that makes nine since the release, when the car is in the
    // middle of its turn. The other checks wait nine frames as well.
    game_.frames(7);
    EXPECT_TRUE(turns());
    // A press while the car still turns isn't recorded: the one before it counts.
    game_.press(330, 150);
    game_.seconds(0.5);
    // Lifted at 330, where the finger also went down: measured from its own press that is no way
    // at all. From the recorded press at 200 it is 130 to the right, a swipe.
    game_.release();
    game_.frames(9);
    EXPECT_TRUE(turns());
    game_.seconds(0.5);
    EXPECT_EQ(game_.text("Velocity/Text"), "45");
    swipe(0, -60);
    game_.seconds(0.4);
    EXPECT_EQ(game_.text("Velocity/Text"), "50");
}

TEST_F(BrakklePlay, ASwipeWhileItTurnsIsIgnored) {
    skip_lessons();
    game_.click("Play");
    game_.seconds(1);
    straight_ = game_.find("Player/Car")->width;
    swipe(-60, 0);
    game_.frames(4);
    swipe(-60, 0);
    // By now 29 frames have passed since the first release but only 18 since the second. A second
    // change of lanes, had it been queued or restarted, would show here.
    game_.frames(16);
    EXPECT_FALSE(turns()) << "the first change of lanes is over by now";
}

TEST_F(BrakklePlay, TwoThumbsThatTapMakeNoSwipe) {
    skip_lessons();
    game_.click("Play");
    game_.seconds(1);
    straight_ = game_.find("Player/Car")->width;
    game_.press(120, 150, 0);
    game_.frames(2);
    game_.press(280, 150, 1);
    game_.frames(2);
    // The thumbs are 160 pixels apart. If this release were measured from the other thumb's press,
    // it would pass for a wide swipe.
    game_.release(0);
    game_.frames(2);
    game_.release(1);
    game_.frames(9);
    EXPECT_FALSE(turns());
}

TEST_F(BrakklePlay, ACrashShowsItsPictureAndTheNextRunStartsAtOnce) {
    skip_lessons();
    game_.click("Play");
    // Nobody steers, so sooner or later the car runs into the traffic; 120 seconds are the limit
    // for that.
    for (int i = 0; i < 120 && !game_.shows("Result"); ++i) game_.seconds(1);
    EXPECT_TRUE(game_.shows("Share/Picture"));
    game_.seconds(2);
    EXPECT_GT(std::stoi(game_.text("Score")), 10);
    EXPECT_FALSE(game_.shows("Speed"));
    game_.click("Restart");
    game_.seconds(1);
    EXPECT_FALSE(game_.shows("Play"));
    EXPECT_TRUE(game_.shows("Speed"));
    // The score counts half seconds, so about 2 after one second: the old run's points, more than
    // 10, are gone.
    EXPECT_LE(std::stoi(game_.text("Score")), 2);
}

}  // namespace
}  // namespace vt
