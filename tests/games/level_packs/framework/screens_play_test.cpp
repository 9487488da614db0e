// Plays the demo scene of both generations: screens, a popup and a long list, and everything as it was after
// the process was killed.
#include "tests/app/script.h"

namespace vt {
namespace {

class Screens : public testing::TestWithParam<std::string> {
  protected:
    /// Of those that can be seen.
    static int rows(Script& game) {
        int count = 0;
        for (const Seen& seen : game.look()) count += seen.name == "Row";
        return count;
    }
    static double left_of(Script& game, const std::string& screen) {
        return game.find("Screens/" + screen)->x;
    }
};

TEST_P(Screens, GoThereAndBack) {
    Script game({GetParam()});
    game.frames(10);
    const double middle = left_of(game, "main");
    game.click("Levels");
    game.frames(3);
    EXPECT_GT(left_of(game, "levels"), middle + 100) << "it comes from the right";
    EXPECT_LT(left_of(game, "main"), middle - 50);
    game.frames(20);
    EXPECT_EQ(left_of(game, "levels"), middle);

    EXPECT_LE(rows(game), 7 * 8) << "no more than fit the view";
    for (int i = 0; i < 4; ++i) {  // faster than the view is high
        game.press(512, 700);
        for (int y = 500; y >= 100; y -= 200) game.move(512, y);
        game.release();
        game.frames(5);
        EXPECT_LE(rows(game), 8 * 8);
        EXPECT_GE(rows(game), 2 * 8);
    }
    game.seconds(3);
    const std::string row = game.text("Row/Number");
    EXPECT_GT(std::stoi(row), 60);

    const Seen field = *game.find("Row");
    game.tap(field.x, field.y + field.height);
    game.seconds(1);
    EXPECT_NE(game.text("Level"), "");
    EXPECT_EQ(left_of(game, "level"), middle);
    // A second tap in the middle of a change is not heard.
    game.click("Back");
    game.frames(5);
    game.click("Back");
    game.seconds(1);
    EXPECT_EQ(left_of(game, "levels"), middle);
    game.click("Back");
    game.seconds(1);
    EXPECT_EQ(left_of(game, "main"), middle);
    EXPECT_NE(left_of(game, "levels"), middle);
    EXPECT_NE(left_of(game, "level"), middle);
}

TEST_P(Screens, KeepWhatThePlayerHasThroughAKill) {
    Script game({GetParam()});
    game.frames(10);
    const int before = std::stoi(game.text("Coins"));
    game.click("Gift");
    game.seconds(0.5);
    game.click("Take");
    game.click("Music");
    game.seconds(1);
    EXPECT_EQ(game.text("Coins"), std::to_string(before + 5));
    EXPECT_EQ(game.text("MusicOn"), "开") << "a popup that fades still covers the screen";
    game.click("Music");
    game.frames(10);
    EXPECT_EQ(game.text("MusicOn"), "关");
    game.say(":background on");

    // What a killed process has left behind.
    const std::filesystem::path left = game.data().string() + "-left";
    std::filesystem::copy(game.data(), left, std::filesystem::copy_options::recursive);
    game.say(":background off");
    Script later({GetParam(), "--data", left.string()});
    later.frames(10);
    EXPECT_EQ(later.text("Coins"), std::to_string(before + 5));
    EXPECT_EQ(later.text("MusicOn"), "关");
    later.end();
    std::filesystem::remove_all(left);
}

INSTANTIATE_TEST_SUITE_P(BothGenerations, Screens, testing::Values("DemoScreens", "DemoOlderScreens"));

}  // namespace
}  // namespace vt
