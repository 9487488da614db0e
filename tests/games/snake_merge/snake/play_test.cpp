// Plays the growing snake through the real program by what a player sees.
#include "tests/games/snake_merge/snake/snake_player.h"

namespace vt::snake {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Drives the whole program in a 1024x768 window with a fixed seed, so runs repeat. Each test
// begins a second after the start, and the destructor fails a test whose log holds an error.
// `game_` is declared before `player_`, which keeps a reference to it.
class SnakePlay : public testing::Test {
  protected:
    SnakePlay() { game_.seconds(1); }
    ~SnakePlay() override { EXPECT_THAT(game_.log(), Not(HasSubstr("error: "))); }

    // Goes from home into a run: the tap in the middle of the screen opens the cards, and the
    // card's own button starts the run. The waits let one view give way to the next.
    void begin(const std::string& card = "Card0") {
        game_.tap(512, 384);
        game_.seconds(1);
        game_.click(card + "/Select");
        game_.seconds(1);
    }
    bool over() { return game_.shows("GameOverView"); }
    /// Against a wall until nothing is left.
    void lose() {
        // The lift leaves the head turned, so the snake keeps running aside without a finger.
        player_.turn(1);
        player_.lift();
        // Waits 30 seconds at most, in steps of a half. The assertion after it ends just this
        // helper, not the test that called it.
        for (int i = 0; i < 60 && !over(); ++i) game_.seconds(0.5);
        ASSERT_TRUE(over());
        game_.seconds(1.2);
    }

    Script game_{{"K_V_Home", "--size", "1024x768", "--seed", "3"}};
    SnakePlayer player_{game_, 1024, 768};
};

TEST_F(SnakePlay, FromALandscapeThroughARunToASkinAndTheNextRun) {
    begin();
    player_.seek("Coin", [&] { return player_.number("collectedCoinsTxt") > 0; });
    // The count of links is read once, when the lambda is made, so a link gained later shows as a
    // rise.
    player_.seek("Body", [&, links = player_.number("Count")] { return player_.number("Count") > links; });
    player_.seek("Block", [&] { return player_.number("currentScoreTxt") > 0; });
    ASSERT_FALSE(over());

    player_.lift();
    game_.click("Pause");
    game_.seconds(0.2);
    const std::string distance = game_.text("currentDistanceTxt");
    game_.seconds(1);
    EXPECT_EQ(game_.text("currentDistanceTxt"), distance);
    game_.click("GoOn");
    // After 2.5 seconds the countdown is at its last number and the run still waits. One more
    // second takes it past the end, and the distance moves again.
    game_.seconds(2.5);
    EXPECT_EQ(game_.text("Countdown"), "1");
    EXPECT_FALSE(game_.shows("Pause"));
    game_.seconds(1);
    EXPECT_NE(game_.text("currentDistanceTxt"), distance);

    lose();
    const std::string score = game_.text("GameOverView/Information/currentScoreTxt");
    EXPECT_GT(std::stoi(score), 0);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(score));
    game_.click("Button_ContinueGame");
    game_.seconds(0.5);
    // The number stands behind the first space. Without a space `find` gives npos, and npos + 1 is
    // 0, so the whole text would be read.
    const std::string words = game_.text("collectedCoinsTxt");
    const int coins = std::stoi(words.substr(words.find(' ') + 1));
    EXPECT_GT(coins, 0);
    game_.click("CollectCoins");
    game_.click("Home");  // before they are counted
    game_.seconds(1);
    // A new player owns 500 coins. Leaving early must still add the full amount of the run.
    EXPECT_EQ(player_.number("TotalCoins/Value"), 500 + coins);

    game_.click("Character");
    game_.seconds(2);
    game_.click("ScrollBack/Button");
    game_.seconds(1.5);
    game_.click("Unlock");
    game_.seconds(0.4);
    // The skin costs 100, taken from the 500 and the coins of the run.
    EXPECT_EQ(player_.number("TotalCoins/Value"), 400 + coins);
    game_.click("Select");
    game_.seconds(1);
    begin();
    EXPECT_EQ(game_.text("Count"), "10");

    game_.say(R"(ReceiveGameConfigMessage {"SceneName":"K_V_Home","RasterName":"spiral_red_green"})");
    game_.seconds(1);
    game_.click("Settlement");
    game_.seconds(0.5);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0")) << "the host's new run has no score yet";
}

// The finger moves 20 pixels once and then stays down for three seconds. A turn that went on while
// it rests would lead the snake off its way, so the links must still be 10 and the head near the
// middle.
TEST_F(SnakePlay, AThumbThatRestsSteersNoFurther) {
    begin();
    game_.press(512, 700);
    game_.frames(2);
    game_.move(532, 700);
    game_.seconds(3);
    EXPECT_EQ(game_.text("Count"), "10");
    const auto head = game_.find("Snake");
    ASSERT_TRUE(head);
    EXPECT_NEAR(head->x, 512, 40) << "the camera is with it";
    game_.release();
}

TEST_F(SnakePlay, TwoFingersAtOnceClaimOneDay) {
    game_.click("Reward");
    game_.seconds(1);
    const auto claim = game_.find("Claim");
    // Both fingers are down before either lifts, so two presses of one button overlap. One claim
    // makes 550 of the 500 coins.
    for (const int finger : {0, 1}) game_.press(claim->x, claim->y, finger);
    game_.frames(2);
    for (const int finger : {0, 1}) game_.release(finger);
    game_.seconds(1);
    EXPECT_EQ(game_.text("TotalCoins/Value"), "550");
}

TEST_F(SnakePlay, ALandscapeIsBoughtAndShownAtHome) {
    // Two quick taps on the locked card must not buy it; that takes its own button. The price is
    // the whole 500, hence the 0 at the end.
    for (int tap = 0; tap < 2; ++tap) {
        game_.tap(817, 400);
        game_.frames(16);
    }
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("Card1/Lock")) << "by no second tap";
    game_.click("Card1/Lock/Unlock");
    game_.frames(5);
    EXPECT_FALSE(game_.shows("Card1/Lock"));
    game_.click("Environments/Close");
    game_.seconds(1);
    EXPECT_EQ(game_.text("TotalCoins/Value"), "0");
}

}  // namespace
}  // namespace vt::snake
