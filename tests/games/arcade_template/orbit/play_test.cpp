// Plays Spindrel through the real program by what a player sees.
#include "tests/games/arcade_template/orbit/sky_player.h"

namespace vt::orbit {
namespace {

TEST(SpindrelPlay, TheBestScoreStandsOnTheNextTitle) {
    Script game({"Spindrel", "--size", "1024x768", "--dpi", "127", "--seed", "4"});
    game.seconds(1);
    game.click("Play");
    SkyPlayer(game, 1024, 768).play(25);
    // play() has let go of the finger by now, so the rest of the run passes without input.
    for (int i = 0; i < 120 && !game.shows("Restart"); ++i) game.seconds(1);  // who does nothing is caught
    ASSERT_TRUE(game.shows("Restart"));
    const std::string score = game.text("Score");
    EXPECT_GT(std::stoi(score), 0);
    game.seconds(1);
    game.click("Restart");
    game.seconds(1);
    EXPECT_FALSE(game.shows("Play")) << "starts without the title";
    // A restart skips the title, so the host has to ask for the scene again before the stored best
    // score can be read there.
    game.say(R"(ReceiveGameConfigMessage {"SceneName":"Spindrel","RasterName":"spiral_red_green"})");
    game.seconds(2);
    EXPECT_TRUE(game.shows("Play"));
    EXPECT_EQ(game.text("Header/Best/Value"), score);
    EXPECT_EQ(game.end(), 0);
}

TEST(SpindrelPlay, NothingOpensOverARunThatBegins) {
    Script game({"Spindrel", "--size", "1024x768"});
    game.seconds(1);
    const Seen buttons[] = {*game.find("Play"), *game.find("MenuButtons/Characters")};
    // Both places were looked up beforehand, while the title still stood. No frame runs between
    // the two presses or between the two releases, so both buttons get their finger at the same
    // moment, and the run has to win.
    for (int finger : {0, 1}) game.press(buttons[finger].x, buttons[finger].y, finger);
    game.frames(2);
    for (int finger : {0, 1}) game.release(finger);
    game.seconds(1);
    EXPECT_TRUE(game.shows("Screens/Front/Score"));
}

}  // namespace
}  // namespace vt::orbit
