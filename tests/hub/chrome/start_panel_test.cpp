/*
 * Tests the panel before a run together with the bar over the game and the result panel, as a
 * scene holds all three. A list of scenes, written as a resource, says which choices and values a
 * scene has. The handlers leave letters in `told_`, so a test can see whether and how often a run
 * was started. Loading goes through a callback that makes the panels again, so the references
 * follow a retry or a return to the start.
 */
#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"
#include "hub/resource_const.h"
#include "tests/hub/chrome_fixture.h"

namespace vt {
namespace {

class StartPanel : public ChromeTest {
  protected:
    StartPanel() {
        // "Full" has every kind of choice and two values, "Plain" has none. The text must be there
        // before `show` loads a scene.
        write_resource(std::string(ResourceConst::JSONCONFIG::MainListData) + ".json",
                       R"({"listData":[{"SceneName":"Full","TitleName":"全","LevelNameList":["1","2","3"],
                       "ShowSkinNameList":["a","b"],"DifficultyList":["x"],"GameingChooseList":["时间","得分"]},
                       {"SceneName":"Plain","TitleName":"空"}]})");
        // Static, so it outlives a scene and is set again for each test.
        UGUI_GameBase::IsMain = true;
    }
    // Letters are not cleared here: a start in a second scene adds to those of the first, as in
    // "abab".
    void show(const std::string& scene) {
        load(scene, [this] {
            bar_ = add_game_bar();
            panel_ = add_start_panel();
            result_ = add_result_panel();
            panel_->MyDelegate += [this] { told_ += "a"; };
            panel_->MyDelegate += [this] { told_ += "b"; };
        });
    }
    Object& choice(const char* name) { return panel_->object().at("MainPanelSet/ChooseManager").at(name); }

    Ref<UGUI_MainBase> panel_;
    Ref<UGUI_GameBase> bar_;
    Ref<UGUI_Settlement> result_;
    std::string told_;
};

TEST_F(StartPanel, OffersWhatTheSceneHasAndRecordsTheChoices) {
    // Saved choices are kept by scene name and dropdown name. Index 2 shows "3", but 7 lies beyond
    // the two skins, so the first is taken.
    Preferences::set("FullLevelDropdown", 2);
    Preferences::set("FullSkinsDropdown", 7);  // the list was longer once
    show("Full");
    EXPECT_EQ(choice("LevelDropdown").need<DropDown>().caption(), "3");
    EXPECT_EQ(choice("SkinsDropdown").need<DropDown>().caption(), "a");
    choice("LevelDropdown").need<DropDown>().changed(1);
    EXPECT_EQ(Preferences::integer("FullLevelDropdown"), 1);

    choice("LevelDropdown").need<DropDown>().open();
    // The open list hangs beside the panel, not inside it, so hiding the panel alone would leave
    // it on the screen.
    const Ref<Object> list = panel_->object().parent()->at("DropDownList");
    panel_->OnButtonStartGame();
    // The second press must neither call the handlers nor record the choices again.
    panel_->OnButtonStartGame();  // while it shrinks
    EXPECT_EQ(told_, "ab");
    EXPECT_FALSE(list->active()) << "an open list lies over the game";
    EXPECT_EQ(record()["LevelNameList"], Json({"2"}));
    EXPECT_EQ(record()["SkinNameList"], Json({"a"}));
    EXPECT_EQ(record()["DifficultyList"], Json({"x"}));

    show("Plain");
    for (const char* name : {"LevelDropdown", "SkinsDropdown", "DifficultyDropdown"})
        EXPECT_FALSE(choice(name).active()) << name;
    panel_->OnButtonStartGame();
    EXPECT_EQ(told_, "abab");
    // A scene without lists adds nothing to the record, so the one level is still that of "Full".
    EXPECT_EQ(record()["LevelNameList"].size(), 1u);
}

TEST_F(StartPanel, TheBarShowsTheScenesValuesAndRetryStartsByItself) {
    show("Full");
    const Object& values = bar_->object().at("LeftControl");
    // Two values are named for this scene, so the first two places are on and the third is off.
    EXPECT_TRUE(values.child(1).active());
    EXPECT_FALSE(values.child(2).active());
    EXPECT_EQ(text(values.at("Score/Text_Title")), "得分");
    bar_->SetValueText(1, "30", true);
    // Indexes outside the bar's places, above or below, are ignored, and the score still reads
    // "30".
    bar_->SetValueText(5, "99", true);
    bar_->SetValueText(-1, "99", true);
    EXPECT_EQ(text(values.at("Score/Text_Score")), "30");

    // The retry closes the run in the record with its 30. The press that follows must not close it
    // again, so there is one end time and not two.
    bar_->Button_RefreshOnClick();
    bar_->Button_SetMainOnClick();  // too late: the scene is being loaded
    EXPECT_EQ(record()["RetryGameList"].size(), 1u);
    EXPECT_EQ(record()["EndGameTimeList"].size(), 1u);
    EXPECT_EQ(record()["ScoresList"], Json({"30"}));
    // After the scene is loaded again the run starts by itself, but only after a wait: not yet
    // after 20 frames, and by 40 it has.
    frames(20);
    EXPECT_EQ(told_, "");
    frames(20);
    EXPECT_EQ(told_, "ab");

    // The way back to the main panel does not start a run, however long it is left. The run it
    // ends had no value yet and is recorded as "0".
    bar_->Button_SetMainOnClick();
    frames(60);
    EXPECT_EQ(told_, "ab");
    EXPECT_EQ(record()["ScoresList"], Json({"30", "0"}));
}

TEST_F(StartPanel, AFingerThatWaitsForARunThatStartsByItselfPlaysFromItsStart) {
    UGUI_GameBase::IsMain = false;
    show("Full");
    frames(5);
    // The finger goes down while the run is still waiting to start.
    InputFeed::press(0, Surface::screen_size() / 2.0f);
    for (int i = 0; i < 60 && told_.empty(); ++i) {
        // Until the start the game must see no finger at all. Afterwards the one held since then
        // arrives as a fresh press, so the player needn't lift it.
        EXPECT_FALSE(Input::pointer().down);
        frames(1);
    }
    frames(1);
    EXPECT_TRUE(Input::pointer().pressed);
}

/// What lies behind a panel can't be pressed, so it is not shown.
TEST_F(StartPanel, TheBarShowsNoButtonThatIsCovered) {
    show("Full");
    // The bar's sides are faded and not switched off, so their opacity tells whether they can be
    // seen.
    const auto shows = [this](const char* side) { return bar_->object().at(side).need<Group>().opacity > 0; };
    EXPECT_FALSE(shows("LeftControl") || shows("RightControl"));
    bar_->SetValueText(1, "30", true);
    // The fade takes some frames, here and after each change below.
    frames(30);
    EXPECT_TRUE(shows("LeftControl")) << "a game has a value before its run";
    EXPECT_FALSE(shows("RightControl"));
    panel_->OnButtonStartGame();
    frames(30);
    EXPECT_TRUE(shows("LeftControl") && shows("RightControl"));
    // The result panel covers the buttons on the right, so they go, while the values on the left
    // stay.
    result_->SetEndDate(1, "", false, UGUI_Settlement::GameType::PassLevel, -1);
    frames(30);
    EXPECT_TRUE(shows("LeftControl"));
    EXPECT_FALSE(shows("RightControl"));
}

}  // namespace
}  // namespace vt
