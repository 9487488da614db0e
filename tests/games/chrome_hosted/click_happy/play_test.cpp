// Plays picture finding through the program's own input, as a player would: looks for the target and taps it.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

class ClickHappyPlay : public testing::Test {
  protected:
    void start() {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(1);
        game_.click("btu_start");
        game_.seconds(1.5);
    }
    /// The picture on the reminder: the target's cell bears the same name.
    std::string target() {
        for (const Seen& part : game_.children("Reminder"))
            if (part.name.starts_with("Item")) return part.name;
        return {};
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
    start();
    const std::string item = target();
    for (int taps = 0; taps < 20; ++taps) {
        ASSERT_FALSE(over());
        tap_cell(item);
    }
    game_.seconds(1);  // the last grid is seen before the result
    EXPECT_TRUE(over());
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("250"));
    EXPECT_THAT(game_.record().LevelNameList, ElementsAre("3x3*"));
    game_.seconds(1.5);  // the result is in view before it can be left
    game_.click("continueGame");
    start();
    EXPECT_THAT(game_.record().LevelNameList, ElementsAre("3x3*", "4x4*")) << "the next level was chosen";
}

TEST_F(ClickHappyPlay, WrongTapsLoseAndTheRecordHoldsTheRetryToo) {
    start();
    const std::string wrong = another_than(target());
    for (int taps = 0; taps < 5; ++taps) tap_cell(wrong);
    game_.seconds(1);
    EXPECT_TRUE(over());
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
    game_.seconds(1.5);  // the result is in view before it can be left
    game_.click("continueGame");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("PanelStart"));
}

}  // namespace
}  // namespace vt
