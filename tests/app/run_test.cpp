// The road of one run, as the host and the player see it: from the configuration to the record.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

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
        script_.click(name);
        script_.seconds(0.5);
    }

    Script script_{{"--size", "400x300"}};
};

TEST_F(Run, TheRecordSaysWhatHappened) {
    start();
    EXPECT_EQ(script_.loaded(), 1);
    EXPECT_THAT(script_.record().StartGameTimeList, IsEmpty());

    click("startGame");
    GamesSaveDataConfig played = script_.record();
    EXPECT_THAT(played.StartGameTimeList, SizeIs(1));
    EXPECT_THAT(played.LevelNameList, ElementsAre("3x3*"));
    EXPECT_THAT(played.SkinNameList, SizeIs(1));
    EXPECT_THAT(played.DifficultyList, SizeIs(1));
    EXPECT_THAT(played.EndGameTimeList, IsEmpty());

    script_.seconds(3);
    click("refresh");
    played = script_.record();
    EXPECT_THAT(played.RetryGameList, SizeIs(1));
    EXPECT_THAT(played.EndGameTimeList, SizeIs(1));
    EXPECT_THAT(played.ScoresList, SizeIs(1));
    // A retry starts by itself.
    EXPECT_THAT(played.StartGameTimeList, SizeIs(2));
    EXPECT_EQ(played.RetryGameList[0], played.EndGameTimeList[0]);
    EXPECT_NEAR(std::stod(played.EndGameTimeList[0]) - std::stod(played.StartGameTimeList[0]), 3500, 100);

    click("chooseClose");
    EXPECT_TRUE(script_.shows("startGame"));
    EXPECT_THAT(script_.record().EndGameTimeList, SizeIs(2));
    EXPECT_EQ(script_.loaded(), 1);
}

TEST_F(Run, APauseStopsTimeAndShowsItself) {
    start();
    click("startGame");
    script_.say("GameStopOrPlay 0");
    script_.frames(30);
    EXPECT_TRUE(script_.shows("PanelPause"));
    const auto still = script_.say(":tree");
    script_.seconds(5);
    EXPECT_EQ(script_.say(":tree"), still);
    script_.say("GameStopOrPlay 1");
    script_.frames(30);
    EXPECT_FALSE(script_.shows("PanelPause"));
    EXPECT_THAT(script_.record().StartGameTimeList, SizeIs(1));
}

TEST_F(Run, TenRunsInAnyOrderLeaveNothingBehind) {
    start();
    const int before = script_.stats().objects;
    for (int i = 0; i < 10; ++i) {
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
        EXPECT_EQ(script_.loaded(), i + 2);
        EXPECT_THAT(script_.record().StartGameTimeList, IsEmpty());
        EXPECT_EQ(script_.stats().objects, before);
    }
    EXPECT_THAT(script_.log(), testing::Not(HasSubstr("failed")));
}

/// A game with a scene of its own, between the start panel and the bar.
TEST_F(Run, TheStartPanelAndTheBarWriteTheirPartOfTheRecord) {
    script_.say(R"(ReceiveGameConfigMessage {"SceneName":"Merrypuzzle","RasterName":"oblique_redandblue"})");
    script_.seconds(2);
    EXPECT_EQ(script_.loaded(), 1);
    click("Button_StartGame");
    script_.seconds(1);
    GamesSaveDataConfig played = script_.record();
    EXPECT_THAT(played.SkinNameList, SizeIs(1));
    EXPECT_THAT(played.StartGameTimeList, IsEmpty());
    EXPECT_THAT(played.LevelNameList, IsEmpty());

    click("Button_Refresh");
    script_.seconds(1);
    played = script_.record();
    EXPECT_THAT(played.RetryGameList, SizeIs(1));
    EXPECT_THAT(played.EndGameTimeList, SizeIs(1));
    EXPECT_THAT(played.ScoresList, ElementsAre("0"));
    EXPECT_THAT(played.SkinNameList, SizeIs(2)) << "a retry starts by itself";

    click("Button_SetMain");
    EXPECT_THAT(script_.record().EndGameTimeList, SizeIs(2));
    EXPECT_THAT(script_.record().SkinNameList, SizeIs(2));
    EXPECT_TRUE(script_.shows("Button_StartGame"));
    EXPECT_EQ(script_.loaded(), 1);
}

}  // namespace
}  // namespace vt
