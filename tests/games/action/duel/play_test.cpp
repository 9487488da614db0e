// Plays the duel through the real program: the tutorial, the choice of a fighter, a victory and a defeat.
#include "tests/app/script.h"

namespace vt::duel {
namespace {

using testing::HasSubstr;
using testing::MatchesRegex;
using testing::Not;

// Wraps one Script that lives as long as the test. The steps build on each other: the tutorial
// must be over before a fighter can be chosen, and begin() comes before fight(), which only waits
// and shoots.
class Player {
  public:
    Player() {
        game.say(R"(ReceiveGameConfigMessage {"SceneName":"Duelmark","RasterName":"oblique_redandblue"})");
        game.seconds(3);
    }

    // Eleven rounds of pressing on, shooting and waiting a second follow the first shot. A failed
    // ASSERT leaves only this method, so the test itself asks for the menu afterwards.
    void take_the_tutorial() {
        ASSERT_TRUE(game.shows("Tutorial"));
        press_on();
        game.seconds(0.3);
        EXPECT_FALSE(game.shows("Proceed")) << "first comes a shot";
        game.tap(500, 240);
        game.seconds(2.5);
        EXPECT_EQ(game.text("Instructions/Text"), "射击的后坐力会推动你，这就是移动方式。");
        // If the number of rounds doesn't fit the tutorial's steps, the closing text below is not
        // the one expected.
        for (int presses = 0; presses < 11; ++presses) {
            press_on();
            game.tap(500, 240);
            game.seconds(1);
        }
        EXPECT_EQ(game.text("Instructions/Text"), "教程结束，准备决斗！");
        press_on();
        game.seconds(1);
    }

    void choose_a_fighter() {
        game.click("Characters");
        game.seconds(3.2);
        EXPECT_EQ(game.text("Name"), "狐狸队长");
        // A swipe to the left brings the next fighter and one to the right the former. Thirty
        // pixels are too few to change anything.
        swipe(-200);
        EXPECT_EQ(game.text("Name"), "电光章鱼");
        swipe(200);
        EXPECT_EQ(game.text("Name"), "狐狸队长");
        swipe(30);
        EXPECT_EQ(game.text("Name"), "狐狸队长") << "too short";
        game.click("ChangeButtons/Right");
        game.seconds(1);
        EXPECT_EQ(game.text("Name"), "大熊炮手");
        EXPECT_EQ(game.text("StatsWindow/Health/Value"), "140");
        game.click("Choose");
        game.seconds(1);
    }

    void begin(const std::string& difficulty) {
        game.click("Fight");
        game.seconds(1);
        game.click(difficulty);
        game.seconds(4);
    }

    /// Until the result shows. Without a finger on the screen, the opponent wins.
    void fight(bool shoots) {
        // At most 1000 rounds of 0.3 seconds, so a match that never ends fails after 300 seconds
        // of play instead of hanging.
        for (int tries = 0; tries < 1000 && !game.shows("EndScreen"); ++tries) {
            // Looked up anew in each round, because the opponent moves and may not be found at
            // all.
            const auto enemy = game.find("Enemy");
            if (shoots && enemy) game.tap(enemy->x, enemy->y);
            game.seconds(0.3);
        }
        game.seconds(0.5);
        ASSERT_TRUE(game.shows("EndScreen"));
    }

    // The size matters to the taps and swipes, which are given in pixels of a 640x480 window.
    Script game{{"--size", "640x480", "--seed", "5"}};

  private:
    // The frames between press, move and release let the game see a finger that travels. The last
    // second lets the change of fighter settle before its name is read.
    void swipe(double by) {
        game.press(320, 360);
        game.frames(2);
        game.move(320 + by, 360);
        game.frames(2);
        game.release();
        game.seconds(1);
    }
    void press_on() { game.click("Proceed"); }
};

TEST(Duel, LeadsFromTheTutorialToAVictoryAndADefeatAndBack) {
    Player player;
    // A reference, so that the test and the player drive the same program.
    Script& game = player.game;
    player.take_the_tutorial();
    ASSERT_TRUE(game.shows("Menu"));
    player.choose_a_fighter();
    ASSERT_TRUE(game.shows("Menu"));

    player.begin("Easy");
    ASSERT_TRUE(game.shows("Gameplay"));
    player.fight(true);
    EXPECT_EQ(game.text("EndScreen/Difficulty/Value"), "EASY");
    EXPECT_THAT(game.text("EndScreen/Time/Value"), MatchesRegex("0[0-9]:[0-5][0-9]:[0-9][0-9]"));
    const int won = std::stoi(game.text("EndScreen/Score/Value"));
    EXPECT_GT(won, 25000) << "all of the opponent's health, and something for the time";

    // A replay starts the match directly, without another choice of difficulty.
    game.click("Replay");
    game.seconds(4);
    EXPECT_FALSE(game.shows("EndScreen"));
    player.fight(false);
    const int lost = std::stoi(game.text("EndScreen/Score/Value"));
    EXPECT_GT(lost, 0);
    EXPECT_LT(lost, 25000) << "nothing but the time counts, and half of it";

    game.click("ExitToMenu");
    game.seconds(1);
    EXPECT_TRUE(game.shows("Menu"));
    EXPECT_FALSE(game.shows("Gameplay"));
    EXPECT_EQ(game.loaded(), 1);
    EXPECT_TRUE(game.record().ScoresList.empty());

    game.click("Leave");
    game.seconds(1);
    game.click("LeavingPanel/Stay");
    game.seconds(1);
    EXPECT_TRUE(game.shows("Fight"));
    // The log is read after the end, so errors while closing count too.
    EXPECT_EQ(game.end(), 0);
    EXPECT_THAT(game.log(), Not(HasSubstr("error")));
}

}  // namespace
}  // namespace vt::duel
