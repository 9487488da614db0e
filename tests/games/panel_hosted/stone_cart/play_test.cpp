// Plays through the real program: buys power, shoots stones from below, and waits for one to fall on the
// cart.
#include "tests/app/script.h"

namespace vt::stone_cart {
namespace {

using testing::ElementsAre;

TEST(PebblornPlay, StonesGiveScoreAndCoinsAndTheFirstOneOnTheCartEndsTheRun) {
    Script game({"Pebblorn", "--size", "400x300"});
    game.seconds(1);
    game.click("Button_StartGame");
    game.seconds(1);
    // Tries six purchases, but the coins at hand only reach level 5.
    for (int level = 0; level < 6; ++level) {
        game.click("Power/Buy");
        game.frames(5);
    }
    EXPECT_EQ(game.text("Power/Level"), "等级：5") << "the sixth costs more than there is";
    EXPECT_EQ(game.text("Text_Score"), "0");
    EXPECT_TRUE(game.shows("HomeScreen")) << "buying doesn't begin the run";

    // This press isn't released: the finger stays down through the loop and drags the cart along.
    game.press(200, 240);
    game.frames(1);
    EXPECT_TRUE(game.shows("Bullet")) << "the press that begins the run fires";
    game.seconds(0.5);
    EXPECT_FALSE(game.shows("HomeScreen"));
    for (int i = 0; i < 2000 && !game.shows("UGUI_Settlement"); ++i) {
        const auto stone = game.find("Stone/Picture");
        // A stone beyond the window's edge is not followed; the cart then stays where it is.
        if (stone && stone->x > 0 && stone->x < 400) game.move(stone->x, 240);
        game.frames(4);
    }
    // The score stands in Text_Time and is what gets recorded; Text_Score is a separate count that
    // stood at 0 after the purchases.
    const std::string score = game.text("Text_Time");
    EXPECT_GE(std::stoi(score), 10);
    EXPECT_GT(std::stoi(game.text("Text_Score")), 0);
    game.seconds(4);
    // Four more seconds must not change the score read when the run ended.
    EXPECT_EQ(game.text("Text_Time"), score) << "nothing counts after the end";
    EXPECT_THAT(game.record().ScoresList, ElementsAre(score));
}

}  // namespace
}  // namespace vt::stone_cart
