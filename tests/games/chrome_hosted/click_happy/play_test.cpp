// Plays picture finding through the program's own input, as a player would: looks for the target and taps it.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::HasSubstr;

class ClickHappyPlay : public testing::Test {
  protected:
    void start() {
        script_.seconds(2);
        click("UIPanel/PanelBackground/PanelStart/Ground/startGame");
        script_.seconds(1);
        click("ClickHappy/Canvas/ChooseImg/Card/btu_start");
        script_.seconds(1.5);
    }
    void click(const std::string& path) { ASSERT_EQ(script_.last(":click " + path), ":ok") << path; }

    /// The name of the picture on the reminder: the target's cell bears the same.
    std::string target() {
        const std::string place = ":ClickHappy/Canvas/Reminder/";
        for (const std::string& line : script_.say(":tree"))
            if (line.starts_with(place + "Item"))
                return line.substr(place.size(), line.find('\t') - place.size());
        return {};
    }
    std::string record() {
        script_.say("AndroidCommon x");
        script_.frames(1);
        return script_.host_calls().back();
    }
    bool over() { return !script_.object("UIPanel/PanelBackground/PanelResult").empty(); }

    Script script_{{"ClickHappy", "--size", "320x240"}};
    const std::string grid_ = "ClickHappy/Canvas/ClickHappyObj/3x3/";
};

TEST_F(ClickHappyPlay, FindingTheTargetWins) {
    start();
    const std::string item = target();
    for (int taps = 0; taps < 20; ++taps) {
        ASSERT_FALSE(over());
        click(grid_ + item);
        script_.seconds(0.5);
    }
    EXPECT_TRUE(over());
    EXPECT_THAT(record(), HasSubstr(R"(\"ScoresList\":[\"250\"],\"LevelNameList\":[\"3x3*\"])"));
}

TEST_F(ClickHappyPlay, WrongTapsLoseAndTheRecordHoldsTheRetryToo) {
    start();
    const std::string item = target();
    std::string wrong;
    for (const std::string& line : script_.say(":tree"))
        if (line.starts_with(":" + grid_ + "Item") && !line.starts_with(":" + grid_ + item + "\t") &&
            line.find("Item") == line.rfind("Item"))
            wrong = line.substr(1, line.find('\t') - 1);
    for (int taps = 0; taps < 5; ++taps) {
        click(wrong);
        script_.seconds(0.5);
    }
    EXPECT_TRUE(over());
    EXPECT_THAT(record(), HasSubstr(R"(\"ScoresList\":[\"0\"])"));
    click("UIPanel/PanelBackground/PanelResult/Ground/continueGame");
    script_.seconds(1);
    EXPECT_FALSE(script_.object("UIPanel/PanelBackground/PanelStart").empty());
}

}  // namespace
}  // namespace vt
