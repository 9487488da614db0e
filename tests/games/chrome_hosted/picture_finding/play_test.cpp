// Plays picture finding through the program's own input, as a player would: looks for the target and taps it.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

class ClickHappyPlay : public testing::Test {
  protected:
    /// Starts, and gives the target's picture: its cell bears the same name.
    std::string start() {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(1);
        const std::string target = game_.children("img_only").at(0).name;
        game_.click("btu_start");
        game_.seconds(1.5);
        return target;
    }
    std::string another_than(const std::string& target) {
        for (const Seen& cell : game_.children("3x3"))
            if (cell.name.starts_with("Item") && cell.name != target) return cell.name;
        return {};
    }
    void tap_cell(const std::string& item) {
        game_.click("3x3/" + item);
        game_.seconds(0.5);
    }
    bool over() { return game_.shows("PanelResult"); }

    Script game_{{"ClickHappy", "--size", "320x240"}};
};

TEST_F(ClickHappyPlay, FindingTheTargetWins) {
    const std::string item = start();
    for (int taps = 0; taps < 20; ++taps) {
        ASSERT_FALSE(over());
        tap_cell(item);
    }
    EXPECT_TRUE(over());
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("250"));
    EXPECT_THAT(game_.record().LevelNameList, ElementsAre("3x3*"));
}

TEST_F(ClickHappyPlay, APressIsNotMeantForThePictureThatCameMeanwhile) {
    const Seen cell = *game_.find("3x3/" + start());
    game_.press(cell.x, cell.y);
    game_.seconds(12);  // the grid is mixed by then
    game_.release();
    game_.frames(2);
    EXPECT_EQ(game_.text("value2"), "50");
}

TEST_F(ClickHappyPlay, WrongTapsLoseAndTheRecordHoldsTheRetryToo) {
    const std::string wrong = another_than(start());
    for (int taps = 0; taps < 5; ++taps) tap_cell(wrong);
    EXPECT_TRUE(over());
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
    game_.seconds(1.5);  // the result is in view before it can be left
    game_.click("continueGame");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("PanelStart"));
}

}  // namespace
}  // namespace vt
