// Plays the penguin's game through the real program, from the host's message on.
#include "tests/games/action/penguin/runner.h"

namespace vt::penguin {
namespace {

// Starts at the menu like a real player, so that the win has to be stored by the level and read
// back by the map.
TEST(Penguin, WinsTheFirstLevelFromTheMapAndFindsItsStarsAndTheNextOneOpen) {
    Script game({"--size", "400x300", "--seed", "5", "--draw-every", "1000"});
    game.say(R"(ReceiveGameConfigMessage {"SceneName":"VedivovAvurazereMenu"})");
    // Serves before the level and after it. The press on the closed world must do nothing, or the
    // one on World1 would not find the map as expected.
    const auto open_map = [&] {
        game.seconds(1);
        game.click("Play");
        game.seconds(0.5);
        game.click("World2");  // closed
        game.click("World1");
        game.seconds(0.5);
    };
    open_map();
    EXPECT_TRUE(game.shows("W1-2/Lock"));
    game.click("W1-1");
    Runner runner(game, "W1-1");
    runner.start();
    ASSERT_TRUE(runner.win());
    game.seconds(3);
    // A first win is its own best score, so both numbers must be the same.
    EXPECT_EQ(game.text("Score/Value"), game.text("Best/Value"));
    EXPECT_GT(std::stoi(game.text("Score/Value")), 0);
    game.tap(330, 200);
    game.seconds(2);
    EXPECT_TRUE(game.shows("LevelComplete")) << "no press starts a run that is won";
    game.click("LevelComplete/Card/Buttons/Menu");
    open_map();
    EXPECT_TRUE(game.shows("W1-1/Stars/Star1"));
    // One win opens one level: the second is free, the third stays locked.
    EXPECT_FALSE(game.shows("W1-2/Lock"));
    EXPECT_TRUE(game.shows("W1-3/Lock"));
    game.click("W1-2");
    game.seconds(1);
    EXPECT_TRUE(game.shows("Castle"));
    EXPECT_EQ(game.log().find("error"), std::string::npos);
}

TEST(Penguin, BeginsAtTheCheckpointAfterALossAndAtTheStartAfterARestart) {
    const std::string level = "W1-4";
    Script game({level, "--size", "400x300", "--seed", "5", "--draw-every", "1000"});
    Runner runner(game, level);
    runner.start();
    // Looked up at each call, since these are places in the window and shift as the view follows
    // the run.
    const auto flag = [&] { return game.find("CheckPoint")->x; };
    // Replays the level's known presses only until the penguin is past the flag. The rest would
    // carry it on to the goal.
    for (const Press& press : ways().at(level).presses) {
        if (game.find("Penguin")->x > flag()) break;
        ASSERT_TRUE(runner.perform(press));
    }
    // It runs on without a thumb, until something ends it.
    for (int i = 0; i < 400 && game.find("Penguin") && game.find("Penguin")->x < flag() + 2; ++i)
        game.frames(5);
    const double there = *runner.place();
    // Waits until the penguin is set back by more than half a unit. While it can't be found, there
    // + 1 stands for its place, so the waiting goes on.
    for (int i = 0; i < 600 && runner.place().value_or(there + 1) > there - 0.5; ++i) game.frames(5);
    game.seconds(0.5);
    EXPECT_NEAR(game.find("Penguin")->x, flag(), 4);
    // A loss after the checkpoint keeps the stars collected and fills the hearts again.
    EXPECT_NE(game.text("Stars/Value"), "0");
    EXPECT_TRUE(game.shows("heart5"));

    game.click("Pause");
    game.seconds(0.5);
    game.say("GameStopOrPlay 0");
    game.say("GameStopOrPlay 1");
    const auto before = runner.place();
    game.seconds(1);
    EXPECT_EQ(runner.place(), before) << "the host starts no game behind the pause window";
    game.click("PauseWindow/Card/Restart");
    game.seconds(0.5);
    // A restart forgets the checkpoint and the stars, unlike the loss above.
    EXPECT_NEAR(*runner.place(), 0, 0.2);
    EXPECT_EQ(game.text("Stars/Value"), "0");
    runner.start();
    game.seconds(1);
    EXPECT_GT(*runner.place(), 2);
}

}  // namespace
}  // namespace vt::penguin
