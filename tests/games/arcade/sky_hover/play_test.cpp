// Plays the sky hover through the real program.
#include <fstream>

#include "tests/app/script.h"
#include "tests/new_folder.h"

namespace vt {
namespace {

using testing::HasSubstr;
using testing::Not;

// Each test starts its own program over its own folder, so no coin or purchase passes from one
// test to the next. The destructor checks the log while the program still runs and then its exit
// code, also after a failed assertion in the test.
class ZephranePlay : public testing::Test {
  protected:
    ZephranePlay() {
        game_.emplace(std::vector<std::string>{"--size", "800x600", "--data", data_.path});
        begin();
    }
    ~ZephranePlay() override {
        EXPECT_THAT(game_->log(), Not(HasSubstr("error: ")));
        EXPECT_EQ(game_->end(), 0);
    }

    void begin() {
        game_->say(
            R"(ReceiveGameConfigMessage {"SceneName":"ZephraneGameplay","RasterName":"spiral_red_green","RasterTypeID":4,"RasterSpeed":100})");
        game_->seconds(1);
    }
    void fly_to_the_end() {
        game_->seconds(1);
        // Waits at most 600 half seconds, that is 300 seconds of the game. A failed ASSERT leaves
        // only this helper, so the calling test goes on.
        for (int i = 0; i < 600 && !game_->shows("Restart"); ++i) game_->seconds(0.5);
        ASSERT_TRUE(game_->shows("Restart"));
        game_->seconds(0.5);
    }
    void press(const char* button) {
        game_->click(button);
        game_->seconds(0.4);
    }
    std::string distance() { return game_->text("distanceTxt/Value"); }
    std::string speed() { return game_->text("speedTxt/Value"); }

    // Declared before game_, so the folder exists when the program starts and is removed only
    // after the program object is gone. The tests count from these 100 coins.
    NewFolder data_{R"({"Zephrane_BRISQUET_COINS": 100})"};
    std::optional<Script> game_;
};

TEST_F(ZephranePlay, EverySpeedCoinsAPurchaseAndTheWayBack) {
    EXPECT_TRUE(game_->shows("gameNameTxt"));
    EXPECT_FALSE(game_->shows("Restart"));
    game_->click("Speed0");
    game_->press(700, 300);
    game_->seconds(0.53);
    game_->release();
    EXPECT_EQ(speed(), "速度: 45 Km/h");
    game_->seconds(6.5);
    EXPECT_EQ(game_->text("coinsTxt/Value"), "106") << "a whole line of coins";
    fly_to_the_end();
    const std::string best = game_->text("bestScoreTxt/Value");
    EXPECT_THAT(best, testing::MatchesRegex("最佳距离: [0-9]+ M"));

    game_->click("Speed1");
    game_->seconds(0.5);
    EXPECT_EQ(speed(), "速度: 65 Km/h");
    // Compares lengths, not numbers: more bytes than with 99 means at least three digits, so the
    // distance of the first run was kept.
    EXPECT_GT(distance().size(), std::string("距离: 99 M").size()) << "the run goes on";
    fly_to_the_end();
    game_->click("Speed2");
    game_->seconds(0.5);
    EXPECT_EQ(speed(), "速度: 85 Km/h");
    fly_to_the_end();

    game_->click("Restart");
    game_->seconds(1);
    EXPECT_EQ(speed(), "速度: 85 Km/h");
    // At most two digits show that Restart began the distance anew, while the speed of 85 stayed.
    EXPECT_LE(distance().size(), std::string("距离: 99 M").size()) << "from the start, without the title";
    fly_to_the_end();

    game_->click("Character");
    game_->seconds(1);
    ASSERT_TRUE(game_->shows("selectButon"));
    const Seen row = *game_->find("Characters");
    game_->press(row.x + 200, row.y);
    // Drags in 45 steps of 10 with a frame after each, 450 to the left in all, so that the row
    // sees a movement and not one jump.
    for (int i = 1; i <= 45; ++i) {
        game_->move(row.x + 200 - i * 10, row.y);
        game_->frames(1);
    }
    game_->release();
    game_->seconds(1);
    EXPECT_EQ(game_->text("priceText"), "100");
    press("unlockButton");
    press("selectButon");
    game_->seconds(1);
    EXPECT_TRUE(game_->shows("distanceTxt")) << "it flies at once";
    // The price of 100 is paid from the 100 stored coins and those collected since, so less than
    // 100 is left.
    EXPECT_LT(std::stoi(game_->text("coinsTxt/Value")), 100);
    game_->seconds(1);
    std::ifstream file(data_.path / "preferences.json");
    const std::string stored(std::istreambuf_iterator<char>(file), {});
    EXPECT_THAT(stored, HasSubstr(R"("BRISQUET_CURRENT_CHARACTER": 1)"));
    EXPECT_THAT(stored, HasSubstr(R"("ZEPHRANE TWINJET": 1)"));
}

TEST_F(ZephranePlay, NothingFillsThePictureWhenTheCameraFollowsThroughWhatWasHit) {
    game_->click("Speed0");
    fly_to_the_end();
    game_->click("Speed0");
    for (int i = 0; i < 20; ++i) {
        game_->frames(3);
        // The first line of the answer has one character before its number, which substr drops.
        EXPECT_GT(std::stoi(game_->say(":pattern").at(0).substr(1)), 25) << "after " << 3 * i << " frames";
    }
}

TEST_F(ZephranePlay, TheFifthEndReloadsTheSceneAndTheSwitchesKeepTheirPlace) {
    game_->click("Setting");
    game_->seconds(0.5);
    press("soundOnBtn");
    press("musicOnBtn");
    EXPECT_TRUE(game_->shows("soundOffBtn"));
    EXPECT_TRUE(game_->shows("musicOffBtn"));
    game_->click("Back");
    game_->seconds(0.5);
    // Four ends show the Restart button, and a click on Speed2 goes on from each. The fifth end is
    // handled apart below, because there the button must not appear.
    for (int end = 1; end <= 4; ++end) {
        game_->click("Speed2");
        fly_to_the_end();
    }
    game_->click("Speed2");
    game_->seconds(1);
    // The scene counts as reloaded once the distance is back to two digits. If that never happens,
    // the loop gives up after 300 seconds and the checks below fail.
    for (int i = 0; i < 600 && distance().size() > std::string("距离: 99 M").size(); ++i) game_->seconds(0.5);
    EXPECT_FALSE(game_->shows("Restart"));
    EXPECT_TRUE(game_->shows("distanceTxt"));

    begin();
    EXPECT_TRUE(game_->shows("gameNameTxt")) << "the host's next run waits for its player";
}

}  // namespace
}  // namespace vt
