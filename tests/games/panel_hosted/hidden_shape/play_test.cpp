// Plays through the real program, knowing all the shapes or none.
#include "tests/app/script.h"

namespace vt::hidden_shape {
namespace {

using testing::ElementsAre;

void start(Script& game) {
    game.seconds(2);
    game.click("Button_StartGame");
    game.seconds(1);
}

/// Taps the button that bears the shape's name, or one that doesn't.
void answer(Script& game, bool right) {
    const std::string name = game.children("ShapeHolderPanel").back().name;
    for (const Seen& button : game.children("Answers"))
        if ((game.text(button.path + "/Text") == name) == right) return game.click(button.path);
}

TEST(HSGGamePlay, NamingAllShapesWinsWithPointsThatGrow) {
    Script game({"HSGGame", "--size", "400x300"});
    start(game);
    game.say("GameStopOrPlay 0");
    answer(game, false);  // counts for nothing while the host holds the game
    game.frames(2);
    game.say("GameStopOrPlay 1");
    for (int shape = 1; shape <= 36; ++shape) {
        const Seen held = game.children("Answers").front();
        game.press(held.x, held.y, 1);
        answer(game, shape != 3);  // a mistake costs its own points alone
        game.seconds(2.2);
        game.release(1);  // it was held on an answer to the last shape
        game.frames(2);
    }
    EXPECT_THAT(game.record().ScoresList, ElementsAre("6630"));
    EXPECT_TRUE(game.shows("UGUI_Settlement/Ground"));
}

TEST(HSGGamePlay, TimeEndsARunOnceThoughTheLastShapeWasJustAnswered) {
    Script game({"HSGGame", "--size", "400x300"});
    start(game);
    for (int shape = 1; shape <= 35; ++shape) {
        answer(game, true);
        game.seconds(2.2);
    }
    while (std::stod(game.text("Text_Time")) > 1) game.frames(6);
    answer(game, false);
    game.seconds(5);
    EXPECT_THAT(game.record().ScoresList, ElementsAre("6300"));
}

}  // namespace
}  // namespace vt::hidden_shape
