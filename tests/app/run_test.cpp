// The road of one run, as the host and the player see it: from the configuration to the record.
#include <nlohmann/json.hpp>

#include "tests/app/script.h"

namespace vt {
namespace {

using nlohmann::json;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* configuration =
    R"(ReceiveGameConfigMessage {"SceneName":"ClickHappy","RasterName":"vertical_redandgreen","RasterTypeID":2,"RasterSpeed":100})";

class Run : public testing::Test {
  protected:
    void start() {
        script_.say(configuration);
        script_.seconds(2);
    }
    /// Presses a part of the panels, and lets the panel that follows appear.
    void click(const std::string& name) {
        EXPECT_EQ(script_.last(":click " + name), ":ok") << name;
        script_.seconds(0.5);
    }
    json record() {
        script_.say("AndroidCommon record");
        script_.say(":stats");
        const std::string& call = script_.host_calls().back();
        return json::parse(json::parse(call.substr(call.find(' ')))[0].get<std::string>());
    }
    std::size_t signals() const {
        return static_cast<std::size_t>(std::count(script_.host_calls().begin(), script_.host_calls().end(),
                                                   R"(gantryCallAndroid ["-1"])"));
    }
    bool shows(const std::string& part) { return !part_line(part).empty(); }
    std::string part_line(const std::string& part) {
        for (const std::string& line : script_.say(":tree"))
            if (line.find("/" + part + "\tactive") != line.npos) return line;
        return {};
    }

    Script script_{{"--size", "400x300"}};
};

TEST_F(Run, TheRecordSaysWhatHappened) {
    start();
    EXPECT_EQ(signals(), 1u);
    EXPECT_TRUE(record()["StartGameTimeList"].empty());

    click("startGame");
    json played = record();
    EXPECT_EQ(played["StartGameTimeList"].size(), 1u);
    EXPECT_EQ(played["LevelNameList"], json({"3x3*"}));
    EXPECT_EQ(played["SkinNameList"].size(), 1u);
    EXPECT_EQ(played["DifficultyList"].size(), 1u);
    EXPECT_TRUE(played["EndGameTimeList"].empty());

    script_.seconds(3);
    click("refresh");
    played = record();
    EXPECT_EQ(played["RetryGameList"].size(), 1u);
    EXPECT_EQ(played["EndGameTimeList"].size(), 1u);
    EXPECT_EQ(played["ScoresList"].size(), 1u);
    // A retry starts by itself.
    EXPECT_EQ(played["StartGameTimeList"].size(), 2u);
    const auto time = [&](const char* list, int index) {
        return std::stoll(played[list][index].get<std::string>());
    };
    EXPECT_EQ(played["RetryGameList"][0], played["EndGameTimeList"][0]);
    EXPECT_NEAR(static_cast<double>(time("EndGameTimeList", 0) - time("StartGameTimeList", 0)), 3500, 100);

    click("chooseClose");
    EXPECT_TRUE(shows("startGame"));
    EXPECT_EQ(record()["EndGameTimeList"].size(), 2u);
    EXPECT_EQ(signals(), 1u);
}

TEST_F(Run, APauseStopsTimeAndShowsItself) {
    start();
    click("startGame");
    script_.say("GameStopOrPlay 0");
    script_.frames(30);
    EXPECT_TRUE(shows("PanelPause"));
    const auto still = script_.say(":tree");
    script_.seconds(5);
    EXPECT_EQ(script_.say(":tree"), still);
    script_.say("GameStopOrPlay 1");
    script_.frames(30);
    EXPECT_FALSE(shows("PanelPause"));
    EXPECT_EQ(record()["StartGameTimeList"].size(), 1u);
}

TEST_F(Run, TenRunsInAnyOrderLeaveNothingBehind) {
    start();
    const auto objects = [&] {
        return json::parse(script_.say(":stats")[0].substr(1))["objects"].get<int>();
    };
    const int before = objects();
    for (std::size_t i = 0; i < 10; ++i) {
        if (i % 3 != 0) click("startGame");
        if (i % 3 == 1) click("refresh");
        // A run that is left in the middle of a pause must not freeze the next one.
        if (i % 2 == 0) script_.say("GameStopOrPlay 0");
        script_.frames(5);
        // What a retry leaves switched on (the next game skips its start panel) ends with the way back.
        if (i % 3 == 1) {
            script_.say("GameStopOrPlay 1");
            script_.frames(5);
            click("chooseClose");
        }
        start();
        EXPECT_EQ(signals(), i + 2);
        EXPECT_EQ(record()["StartGameTimeList"].size(), 0u);
        EXPECT_EQ(objects(), before);
    }
    EXPECT_THAT(script_.log(), testing::Not(HasSubstr("failed")));
}

/// A game with a scene of its own, between the start panel and the bar.
TEST_F(Run, TheStartPanelAndTheBarWriteTheirPartOfTheRecord) {
    script_.say(R"(ReceiveGameConfigMessage {"SceneName":"Merrypuzzle","RasterName":"oblique_redandblue"})");
    script_.seconds(2);
    EXPECT_EQ(signals(), 1u);
    click("Button_StartGame");
    script_.seconds(1);
    json played = record();
    EXPECT_EQ(played["SkinNameList"].size(), 1u);
    EXPECT_TRUE(played["StartGameTimeList"].empty());
    EXPECT_TRUE(played["LevelNameList"].empty());

    click("Button_Refresh");
    script_.seconds(1);
    played = record();
    EXPECT_EQ(played["RetryGameList"].size(), 1u);
    EXPECT_EQ(played["EndGameTimeList"].size(), 1u);
    EXPECT_EQ(played["ScoresList"], json({"0"}));
    EXPECT_EQ(played["SkinNameList"].size(), 2u) << "a retry starts by itself";

    click("Button_SetMain");
    EXPECT_EQ(record()["EndGameTimeList"].size(), 2u);
    EXPECT_EQ(record()["SkinNameList"].size(), 2u);
    EXPECT_TRUE(shows("Button_StartGame"));
    EXPECT_EQ(signals(), 1u);
}

}  // namespace
}  // namespace vt
