/*
 * Tests the hub's panels around a game: the choices before a run, the values during it, the pause,
 * the result and what is recorded. A test writes an option file, loads a scene with the manager in
 * it and binds the two by name. It then calls the manager as a game would and reads the panels and
 * the play record. The main panel flag is static and outlives a scene, so the fixture sets it anew
 * each time.
 */
#include "hub/chrome/fgui_manager.h"
#include "tests/hub/chrome_fixture.h"

namespace vt {
namespace {

// Stands for a game's own manager, which passes the name of its option file on to the base.
struct Game_FGUI : FGUIManager {
    void StartInit(const std::string& options) { BindGame(options); }
};

class PanelPackageChrome : public ChromeTest {
  protected:
    PanelPackageChrome() { FGUIBase::IsMainPanel = true; }
    /// Starts a game whose option file holds that text. Texts are read once in the process's life: each has a
    /// name of its own.
    void start(const std::string& options) {
        static int count = 0;
        const std::string name = "Options" + std::to_string(++count);
        // The file must exist before `StartInit` reads it. The new name also gives the test a best
        // score key that no earlier start has used.
        write_resource(ResourceConst::CONFIG::YAML + name + ".yaml", options);
        load(name, [this] { chrome_ = Object::make("Game").add<Game_FGUI>(); });
        chrome_->StartInit(name);
        score_key_ = name + "_Score";
    }
    // Null when no panel has a part of that name. `shows` takes that as hidden, while `shown`
    // needs the part to be there.
    Object* part(const std::string& name) { return PanelPackage::find(*chrome_->uiPanel->ui(), name); }
    bool shows(const std::string& name) { return part(name) && part(name)->active(); }
    std::string shown(const std::string& name) { return text(*part(name)); }

    Ref<Game_FGUI> chrome_;
    std::string score_key_;
};

// The number after the last @ chooses the list in the record: 0 level, 1 skin, 2 difficulty. A
// star marks the choice made beforehand; the caption drops it, but the record keeps it. The group
// without a number gets no index and no record.
TEST_F(PanelPackageChrome, ShowsThreeGroupsAndRecordsAll) {
    start(
        "游戏名字: 测试\n游戏版本: 1\n游戏选项:\n  关卡@x@1: [a, b]\n  图案@0: [c, d*]\n  难度: [e]\n  "
        "更多@2: [f, g*, h]\n"
        "游戏中选项: [时间, 得分]\n");
    EXPECT_EQ(shown("gameName"), "测试");
    EXPECT_EQ(shown("chooseText1"), "关卡");
    EXPECT_EQ(shown("chooseText3"), "选择");
    EXPECT_EQ(part("chooseList2")->need<DropDown>().caption(), "d");
    // The player's choice replaces the starred one, so "c" is recorded and not "d".
    part("chooseList2")->need<DropDown>().changed(0);

    part("startGame")->need<Button>().press();
    EXPECT_EQ(chrome_->selectIndexs, (std::vector<int>{0, 0, 1}));
    EXPECT_EQ(record()["SkinNameList"], Json({"a"}));
    EXPECT_EQ(record()["LevelNameList"], Json({"c*"}));
    EXPECT_EQ(record()["DifficultyList"], Json({"g*"}));

    EXPECT_TRUE(shows("keyValue2"));
    EXPECT_FALSE(shows("keyValue3"));
    // Values count from 0 but their labels from 1, so index 1 fills "value2". Index 9 has no label
    // and is ignored.
    chrome_->SetGameValue(1, "30", true);
    chrome_->SetGameValue(9, "1", false);
    EXPECT_EQ(shown("value2"), "30");
}

TEST_F(PanelPackageChrome, SavedNamesOfPanelsThatAreGoneAreReplaced) {
    // Written before the start, which looks up the saved panel names. The game's name must show
    // although the saved panels don't exist.
    SafeFile::write(ResourceConst::PersistentDataPath::YAML() + "PanelwickName.txt",
                    "游戏背景: PanelBackground\n游戏开始: OldStart\n");
    start("游戏名字: 测试\n");
    EXPECT_EQ(shown("gameName"), "测试");
}

TEST_F(PanelPackageChrome, TheResultShowsWhatTheRunCameTo) {
    const struct {
        int best;  // -1: none yet
        int state, score, gold;
        int outcome, best_after;
        bool scores, coins;
    } cases[] = {{40, 2, 50, -1, 4, 50, true, false},
                 {60, 2, 50, -1, 2, 60, true, false},
                 {-1, 1, -10, -1, 1, 0, true, false},
                 {5, 3, -1, 25, 3, 5, false, true}};
    for (const auto& [best, state, score, gold, outcome, best_after, scores, coins] : cases) {
        start("游戏名字: 测试\n游戏版本: 1\n");
        // With -1 the key stays unset, as for a game never played.
        if (best >= 0) Preferences::set(score_key_, best);
        chrome_->StartGameCallback();
        chrome_->GameEnd(state, score, gold);
        chrome_->GameEnd(1, 999, 999);  // a run ends once
        EXPECT_EQ(Preferences::integer(score_key_), best_after);
        // The record keeps the score as given, even when it is negative.
        EXPECT_EQ(record()["ScoresList"].back(), std::to_string(score));
        for (int i = 1; i <= 4; ++i)
            EXPECT_EQ(part("gameState")->at(std::to_string(i)).active(), i == outcome) << score;
        EXPECT_EQ(shows("bureauScore"), scores);
        EXPECT_EQ(shows("highestScoreTitle"), scores);
        EXPECT_EQ(shows("goldGroup"), coins);
        if (scores) {
            EXPECT_EQ(shown("highestScore"), std::to_string(best_after));
        }
    }
}

TEST_F(PanelPackageChrome, ThePausePanelLiesOverEveryPanel) {
    start("游戏名字: 测试\n游戏版本: 1\n游戏选项:\n  关卡@0: [a, b]\n");
    DropDown& list = part("chooseList1")->need<DropDown>();
    list.open();
    const auto pauses = [&] {
        int count = 0;
        // A panel on its way out is still a child for a while, so it isn't counted.
        for (const auto& child : chrome_->uiPanel->ui()->children())
            count += child->name() == "PanelPause" && !child->doomed();
        return count;
    };
    // Slow motion alone brings no pause panel, a scale of 0 brings exactly one, and it stays until
    // the scale is 1 again. The open list is closed by the pause and does not come back.
    for (const float scale : {0.5f, 0.0f, 0.0f, 0.5f, 1.0f}) {
        static int expected[] = {0, 1, 1, 1, 0};
        static int step = 0;
        Time::set_scale(scale);
        frames(2);
        EXPECT_EQ(list.is_open(), step == 0);
        EXPECT_EQ(pauses(), expected[step++]) << scale;
    }
    EXPECT_EQ(chrome_->currentGameConfig.fguiGameState, FGUIGameState::Start);
}

TEST_F(PanelPackageChrome, WhatStartsByItselfAlsoStartsRightAfterAPause) {
    // Without the main panel the run starts by itself after a short wait, and the pause falls into
    // that wait.
    FGUIBase::IsMainPanel = false;
    start("游戏名字: 测试\n游戏版本: 1\n");
    EXPECT_FALSE(shows("PanelStart"));
    frames(3);
    Time::set_scale(0);
    frames(2);
    Time::set_scale(1);
    engine_.frame(0.2);  // the waiting ends in the frame in which the pause does
    EXPECT_EQ(chrome_->currentGameConfig.fguiGameState, FGUIGameState::Playing);
}

TEST_F(PanelPackageChrome, ARunThatEndsInTheFrameOfARetryIsRecordedOnce) {
    start("游戏名字: 测试\n游戏版本: 1\n");
    chrome_->StartGameCallback();
    chrome_->SetGameValue(0, "30", true);
    // The retry ends the run and records the 30 set above. The end reported in the same frame
    // comes too late, so its 40 appears nowhere.
    chrome_->RefreshGameCallback();
    chrome_->GameEnd(2, 40, -1);
    EXPECT_EQ(record()["EndGameTimeList"].size(), 1u);
    EXPECT_EQ(record()["ScoresList"], Json({"30"}));
}

TEST_F(PanelPackageChrome, AGameWithoutOptionFileShowsTheStandInAndGoesOn) {
    write_resource(std::string(ResourceConst::CONFIG::YAML) + "Whirlmond.yaml",
                   "游戏名字: 直升机\n游戏版本: 1\n");
    load("Missing", [this] { chrome_ = Object::make("Game").add<Game_FGUI>(); });
    chrome_->StartInit("NoSuchGame");
    EXPECT_EQ(shown("gameName"), "直升机");
    EXPECT_EQ(chrome_->currentGameConfig.gameName, "Whirlmond");
    chrome_->ContinueGameCallback();
    chrome_->RefreshGameCallback();  // too late: the scene is being loaded
    EXPECT_TRUE(record()["RetryGameList"].empty());
    EXPECT_TRUE(FGUIBase::IsMainPanel);
}

}  // namespace
}  // namespace vt
