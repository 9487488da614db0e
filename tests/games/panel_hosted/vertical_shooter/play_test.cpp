// Plays through the real program: shoots what comes down, and flies into it.
#include "tests/app/script.h"

namespace vt::vertical_shooter {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class PlaneWars : public testing::Test {
  protected:
    PlaneWars() { game.seconds(1); }
    void start() {
        game.click("Button_StartGame");
        game.seconds(1);
    }
    std::vector<Seen> all(const std::string& name) {
        std::vector<Seen> found;
        for (const Seen& seen : game.look())
            if (seen.name == name) found.push_back(seen);
        return found;
    }
    /// Flies below the first one in view of that name that hasn't passed the player.
    void fly_below(const std::string& name) {
        // Takes the first match in the order of look(). With none between the top edge and the
        // player's height at 250, the finger stays where it was.
        for (const Seen& seen : all(name))
            if (seen.y > 0 && seen.y < 250) return game.move(seen.x, 250);
    }
    int score() { return std::stoi(game.text("Text_Time")); }

    // The small window fixes the coordinates used below: 200 is the middle and 250 near the
    // bottom.
    Script game{{"PlaneWars", "--size", "400x300"}};
};

TEST_F(PlaneWars, ShotsScoreAndTheFirstTouchEndsTheRunOnce) {
    start();
    game.press(200, 250);
    // Gives up after 300 rounds of 6 frames, so a run in which no shot hits fails below instead of
    // hanging.
    for (int i = 0; i < 300 && score() == 0; ++i) {
        fly_below("Enemy");
        game.frames(6);
    }
    EXPECT_GE(score(), 10);
    EXPECT_THAT(game.record().ScoresList, IsEmpty());

    // Under the boss its bullets can't be missed.
    for (int i = 0; i < 600 && game.shows("Player"); ++i) {
        fly_below("BossBullet");
        game.frames(6);
    }
    // Read once the player is gone; 5 seconds later the text must be unchanged and the record hold
    // this one score.
    const std::string last = game.text("Text_Time");
    EXPECT_TRUE(game.shows("UGUI_Settlement/Ground"));
    game.seconds(5);
    EXPECT_THAT(game.record().ScoresList, ElementsAre(last));
    EXPECT_EQ(game.text("Text_Time"), last);
}

TEST_F(PlaneWars, AFingerThatComesWithTheRunSteers) {
    game.click("Button_StartGame");
    game.frames(6);
    game.press(80, 250);
    game.seconds(2);
    EXPECT_NEAR(game.find("Player")->x, 80, 5);
    game.release();
    game.click("Button_Refresh");
    game.frames(20);
    game.press(80, 250);
    game.seconds(2);
    EXPECT_NEAR(game.find("Player")->x, 80, 5) << "nor is one lost that comes before the next run";
}

TEST_F(PlaneWars, EnemiesComeByTheClockOfTheSceneAndOnlyInARun) {
    // With the second of the fixture this makes 19.5 s after the load, start() adds one and the
    // last wait another: none at about 20.5, one at 21.5.
    game.seconds(18.5);
    EXPECT_FALSE(game.shows("Enemy"));
    start();
    EXPECT_FALSE(game.shows("Enemy"));
    game.seconds(1);
    EXPECT_EQ(all("Enemy").size(), 1) << "the fifth call of the first kind, 21 s after the load";
}

TEST_F(PlaneWars, TheNormalDifficultyFiresFromTheTwoOuterGuns) {
    game.click("DifficultyDropdown");
    game.seconds(0.5);
    game.click("Option1/Text");
    game.seconds(0.5);
    start();
    const double middle = game.find("Player")->x;
    int left = 0, right = 0;
    for (const Seen& bullet : all("PlayerBullet")) {
        // Within 5 pixels of the middle would be a shot from a middle gun.
        EXPECT_GT(std::abs(bullet.x - middle), 5);
        ++(bullet.x < middle ? left : right);
    }
    // Without this, no bullets at all would pass as equal sides.
    EXPECT_GT(left, 0);
    EXPECT_EQ(left, right);
}

}  // namespace
}  // namespace vt::vertical_shooter
