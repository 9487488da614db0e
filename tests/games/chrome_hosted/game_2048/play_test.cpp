// Plays 2048 through the program's own input.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

TEST(Game2048Play, SwipesToTheEndOfARun) {
    Script game({"2048", "--size", "320x240"});
    game.seconds(2);
    game.click("startGame");
    game.seconds(0.5);
    const std::pair<double, double> ways[] = {{100, 120}, {160, 180}, {220, 120}, {160, 60}};
    for (int swipes = 0; swipes < 2000 && !game.shows("PanelResult"); ++swipes) {
        const auto [x, y] = ways[swipes % 4];
        game.press(160, 120);
        game.frames(1);
        game.move(x, y);
        game.frames(1);
        game.release();
        game.frames(1);
    }
    ASSERT_TRUE(game.shows("PanelResult"));
    ASSERT_EQ(game.record().ScoresList.size(), 1u);
    EXPECT_GT(std::stoi(game.record().ScoresList[0]), 0);
    EXPECT_EQ(game.text("bureauScore"), game.record().ScoresList[0]);
}

}  // namespace
}  // namespace vt
