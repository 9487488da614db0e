// Plays basketball through the real program.
#include "tests/app/script.h"
#include "tests/new_folder.h"

namespace vt::basketball {
namespace {

using testing::HasSubstr;
using testing::Not;

// Plays with clicks and drags in window pixels. The constructor goes as far as a ball ready to be
// thrown. What is bought and scored lasts in the folder, which the next player can open.
class Player {
  public:
    explicit Player(const std::string& folder) : game({"--size", "640x480", "--data", folder}) {
        game.say(R"(ReceiveGameConfigMessage {"SceneName":"BKBGame","RasterName":"oblique_redandblue"})");
        game.seconds(1);
        game.click("PlayBut/Play");
        game.seconds(0.5);
    }
    /// Flicks the ball up, or to a side.
    void flick(double x = 0, double y = -110) {
        // The waiting ball lies here in a 640 by 480 window. Pixels count downwards, so a negative
        // y flicks up.
        game.press(320, 405);
        game.frames(2);
        game.move(320 + x, 405 + y);
        game.frames(2);
        game.release();
        game.seconds(1.5);
    }

    Script game;
};

TEST(Basketball, APlayerScoresMissesRunsOutOfTimeAndFindsAllAgain) {
    const NewFolder folder;
    int stars = 0;
    {
        Player player(folder.path);
        Script& game = player.game;
        EXPECT_EQ(game.text("Stars/Value"), "100");
        player.flick();
        EXPECT_EQ(game.text("score1"), "2");
        player.flick();
        // The second clean shot in a row is worth 4: 2 + 4 = 6.
        EXPECT_EQ(game.text("score1"), "6");
        // Sideways misses, which ends the game and fills the panel.
        player.flick(110, 0);
        EXPECT_EQ(game.text("score2"), "6");
        EXPECT_EQ(game.text("best"), "6");

        game.click("ModeButton");
        game.seconds(0.5);
        game.click("Modes/TimeChallenge");
        game.seconds(1);
        EXPECT_EQ(game.text("Display/Time"), "20,00");
        player.flick();
        EXPECT_FALSE(game.shows("ScorePanel"));
        // With the 1.5 s of the flick this makes 20.5 s, just past the 20 on the clock. The panel
        // must come from the time alone, as no ball is missed.
        game.seconds(19);
        EXPECT_EQ(game.text("score2"), "2");
        // Each mode has its own best, so the 6 from before does not show here.
        EXPECT_EQ(game.text("best"), "2");
        EXPECT_EQ(game.text("Display/Time"), "20,00");

        game.click("ShopButton");
        game.seconds(0.5);
        // Read and not taken as 100, since a throw may have caught a star.
        stars = std::stoi(game.text("Stars/Value"));
        game.click("Ball4");
        game.seconds(0.5);
        EXPECT_EQ(game.text("Stars/Value"), std::to_string(stars - 50));
        EXPECT_FALSE(game.shows("Ball4/Column/Price"));
        EXPECT_TRUE(game.shows("Shop")) << "it is bought, not chosen";
        // The first click bought the ball for 50 stars; the second one chooses it and closes the
        // shop.
        game.click("Ball4");
        game.seconds(0.5);
        EXPECT_FALSE(game.shows("Shop"));
        EXPECT_EQ(game.loaded(), 1);
        EXPECT_TRUE(game.record().ScoresList.empty());
        EXPECT_THAT(game.log(), Not(HasSubstr("error")));
    }
    Player player(folder.path);
    Script& game = player.game;
    EXPECT_EQ(game.text("Stars/Value"), std::to_string(stars - 50));
    // Missing at once gives 0 points, so the best of 6 can only come from the folder.
    player.flick(110, 0);
    EXPECT_EQ(game.text("score2"), "0");
    EXPECT_EQ(game.text("best"), "6");
    game.click("ShopButton");
    game.seconds(0.5);
    EXPECT_FALSE(game.shows("Ball4/Column/Price"));
    // Only the ball that was bought has lost its price.
    EXPECT_TRUE(game.shows("Ball5/Column/Price"));
}

}  // namespace
}  // namespace vt::basketball
