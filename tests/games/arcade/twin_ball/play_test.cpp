// Plays the twin balls through the real program.
#include "tests/games/arcade/twin_ball/player.h"
#include "tests/new_folder.h"

namespace vt::twin_ball {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Each test gets a program of its own, and the constructor sends the message that opens the game.
// The checks in the destructor also run when an assertion has ended a test early.
class TwinBallPlay : public testing::Test {
  protected:
    TwinBallPlay() {
        game_.say(R"(ReceiveGameConfigMessage {"SceneName":"PR_GameSplit",)"
                  R"("RasterName":"spiral_red_green","RasterTypeID":4,"RasterSpeed":100})");
        game_.seconds(1);
    }
    ~TwinBallPlay() override {
        EXPECT_THAT(game_.log(), Not(HasSubstr("error: ")));
        EXPECT_EQ(game_.end(), 0);
    }

    /// Collects something, and then nobody taps; gives the points.
    std::string burst() {
        // The player must not finish the level within 15, or there would be no burst. Afterwards
        // nobody taps, and the loop waits up to 15 seconds for the balls to go.
        EXPECT_FALSE(Player(game_).play(15));
        for (int i = 0; i < 150 && game_.shows("Ball1"); ++i) game_.seconds(0.1);
        EXPECT_FALSE(game_.shows("Ball1"));
        EXPECT_FALSE(game_.shows("Ball2"));
        return game_.text("ScoreText");
    }
    void click_and_wait(const std::string& button) {
        game_.click(button);
        // Long enough for one panel to leave and the next to be ready for a click.
        game_.seconds(1.2);
    }

    Script game_{{"--size", "400x300"}};
};

TEST_F(TwinBallPlay, ABurstIsPaidAndTheResultNotesTheLevelOnce) {
    const std::string points = burst();
    EXPECT_NE(points, "0");
    // Leaves time for the coins to count up to the points before they are compared.
    game_.seconds(3);
    EXPECT_EQ(game_.text("GameStateText"), "当前关卡");
    EXPECT_EQ(game_.text("GameLevelText"), "000");
    EXPECT_EQ(std::stoi(game_.text("CoinText")), std::stoi(points)) << "counted up from 0";

    game_.click("ButtonReplay");
    // If this click still counted, it would write an entry, and the list of scores would not be
    // empty further down.
    click_and_wait("ButtonSettlement");  // too late: the panel is on its way out
    for (const char* level : {"000", "001"}) {
        ASSERT_TRUE(Player(game_).play(60));
        game_.seconds(0.3);
        EXPECT_EQ(game_.text("GameStateText"), "FINISHED");
        EXPECT_EQ(game_.text("GameLevelText"), level);
        // The std::string makes this a comparison of text. Two plain pointers would be compared by
        // address.
        if (level == std::string("000")) click_and_wait("ButtonPlayNext");
    }
    // Finishing levels records nothing by itself. Only the settlement does.
    EXPECT_THAT(game_.record().ScoresList, IsEmpty());
    // Clicked twice without a frame asked for in between: the second click must not add another
    // entry.
    game_.click("ButtonSettlement");
    game_.click("ButtonSettlement");
    game_.seconds(1);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("2")) << "the next level";
    EXPECT_THAT(game_.text("Text_Title/Text"), HasSubstr("彩虹双子球排行榜"));

    click_and_wait("Button_ContinueGame");
    EXPECT_TRUE(game_.shows("Ball1"));
}

TEST_F(TwinBallPlay, AKeyCountsOnceTheRunIsPaid) {
    const std::string points = burst();
    // Both keys come right after the burst, before the points are paid, and must be ignored. The
    // game over panel then still appears.
    game_.say(":key return");
    game_.say(":key escape");
    game_.seconds(1);
    ASSERT_TRUE(game_.shows("GameOverCanvas"));
    // The same key now counts and leads to the list of levels.
    game_.say(":key escape");
    game_.seconds(0.5);
    ASSERT_TRUE(game_.shows("Level1"));
    game_.click("Level2");  // locked
    game_.seconds(0.5);
    game_.click("Back");
    game_.seconds(0.5);
    EXPECT_TRUE(game_.shows("Ball1"));
}

TEST_F(TwinBallPlay, OnlyAReplayPressedInAPauseEndsIt) {
    burst();
    game_.seconds(2);
    game_.click("ButtonReplay");
    // The replay is only a few frames old when the pause begins. It must not end that pause, so
    // the ball is still there after 20 seconds without a tap.
    game_.frames(5);
    game_.say("GameStopOrPlay 0");
    game_.seconds(20);
    EXPECT_TRUE(game_.shows("Ball1")) << "nothing moves";
    game_.say("GameStopOrPlay 1");
    burst();
    game_.seconds(2);
    // Now the pause comes first and the click second, which ends the pause. Time runs, and with
    // nobody tapping the ball is lost.
    game_.say("GameStopOrPlay 0");
    game_.click("ButtonReplay");
    game_.seconds(20);
    EXPECT_FALSE(game_.shows("Ball1")) << "nobody played";
}

TEST_F(TwinBallPlay, FastTapsEndAtTheRails) {
    for (int i = 0; i < 10; ++i) {
        // The third argument alternates between 0 and 1, so successive taps differ in it.
        game_.tap(200, 200, i % 2);
        game_.seconds(0.2);
    }
    EXPECT_FALSE(game_.shows("Ball1"));
}

TEST(TwinBallShop, ABoughtLookIsWornAfterARestart) {
    const NewFolder folder(R"({"Coin": 60})");
    const std::vector<std::string> arguments{"PR_GameSplit", "--size", "400x300", "--data", folder.path};
    // Starts a new program on the same folder for each picture, so it shows only what was stored.
    // The program is gone before the next one starts.
    const auto dressed = [&] {
        Script game(arguments);
        game.seconds(1);
        return game.picture();
    };
    const std::string before = dressed();
    {
        // The inner block ends this program before the picture below is taken.
        Script game(arguments);
        // Nobody plays, so the run ends by itself and the shop can be reached.
        game.seconds(8);
        game.click("ButtonShop");
        game.seconds(0.5);
        game.click("Character3");  // costs 60
        // The 60 coins pay for this look exactly. A second payment or the purchase of Character2
        // must fail, and the wallet shows 0.
        game.click("Character3");  // a second tap does not leave with it
        game.click("Character2");  // for which nothing is left
        game.seconds(0.2);
        EXPECT_EQ(game.text("CoinText"), "0");
        EXPECT_TRUE(game.shows("Character3/PlayerImage"));
        EXPECT_TRUE(game.shows("Character2/LockPanel"));
    }
    const std::string after = dressed();
    // Two pictures of the same look may differ by a few bytes, so equality is not asked for. The
    // new look must change more than 60 bytes, while repeating it must change fewer than 20.
    EXPECT_GT(changed_bytes(before, after), 60);
    EXPECT_LT(changed_bytes(dressed(), after), 20);
}

}  // namespace
}  // namespace vt::twin_ball
