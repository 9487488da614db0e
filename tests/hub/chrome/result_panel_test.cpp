/*
 * Tests the panel that closes a run. A single call, `SetEndDate`, brings in the score, the title,
 * what the continue button does, the kind of ending and the coins. From these the panel updates
 * the best score, chooses a prompt, fills the leaders and opens. The tests read its parts by path
 * and compare them with the preferences and the play record.
 */
#include "hub/chrome/tip_perfab_manager.h"
#include "hub/chrome/ugui_settlement.h"
#include "tests/hub/chrome_fixture.h"

namespace vt {
namespace {

using GameType = UGUI_Settlement::GameType;

class ResultPanel : public ChromeTest {
  protected:
    ResultPanel() {
        // The panel is made inside the callback, so a later load of the scene makes a new one and
        // `panel_` follows it.
        load("Result", [this] { panel_ = add_result_panel(); });
    }
    std::string shown(const std::string& part) { return text(panel_->object().at("Ground/" + part)); }
    bool shows(const std::string& part) { return panel_->object().at("Ground/" + part).active(); }
    // Gives the place of the one prompt that is on: -1 when there is none, 99 when there are
    // several. Neither matches a kind of ending, so both fail the comparison.
    int prompt() {
        int shown = -1;
        const Object& prompts = panel_->object().at("Ground/Result/WithPrompt");
        for (int i = 0; i < prompts.child_count(); ++i)
            if (prompts.child(i).active_self()) shown = shown == -1 ? i : 99;
        return shown;
    }
    Ref<UGUI_Settlement> panel_;
};

TEST_F(ResultPanel, KeepsTheBestScoreAndChoosesThePrompt) {
    const struct {
        int best, score;
        GameType given, prompt;
        int best_after;
        const char* current;
        const char* highest;
    } cases[] = {{120, 150, GameType::PassLevel, GameType::NewRecord, 150, "150", "150"},
                 {120, 120, GameType::PassLevel, GameType::PassLevel, 120, "120", "120"},
                 {120, 30, GameType::FaillLevel, GameType::FaillLevel, 120, "30", "120"},
                 {120, -1, GameType::Persevering, GameType::Persevering, 120, "0", "120"},
                 {0, 0, GameType::PassLevel, GameType::PassLevel, 0, "0", "0"},
                 {120, 1500, GameType::PassLevel, GameType::NewRecord, 1500, "1.5K", "1.5K"}};
    for (const auto& [best, score, given, prompt_after, best_after, current, highest] : cases) {
        // Sets the best score anew, since the row before may have raised it.
        Preferences::set("GameHighestScorePlayerPrefs", best);
        panel_->SetEndDate(score, "方块", false, given, -1);
        EXPECT_EQ(prompt(), static_cast<int>(prompt_after)) << score;
        EXPECT_EQ(Preferences::integer("GameHighestScorePlayerPrefs"), best_after) << score;
        EXPECT_EQ(shown("Result/Current/Current_Text"), current);
        EXPECT_EQ(shown("Result/More/Highest/Highest_Text"), highest);
        // The record gets the plain score, so -1 stays "-1" and 1500 is not shortened.
        EXPECT_EQ(record()["ScoresList"].back(), std::to_string(score));
    }
    EXPECT_EQ(shown("Text_Title"), "方块排行榜");
    EXPECT_FALSE(shows("Result/More/Coin"));
    // The last argument is the coins. The -1 of the rows above hid them, 30 shows them.
    panel_->SetEndDate(-1, "方块", false, GameType::PassLevel, 30);
    EXPECT_EQ(record()["ScoresList"].size(), std::size(cases) + 1) << "each opening is recorded";
    EXPECT_TRUE(shows("Result/More/Coin"));
    EXPECT_EQ(shown("Result/More/Coin/Coin_Text"), "30");
}

TEST_F(ResultPanel, ShowsItselfAndTheLeadersOfTheRun) {
    ReceiveLocalData& run = ReceiveLocalDataManager::GetInstance().GetReceiveLocalData();
    run.LeaderNameList = {"小宇", "晨晨", "果果"};
    // Three names but two scores: a row needs both, so the third stays hidden. 9860 is written as
    // "9.9K".
    run.LeaderScoreList = {9860, 12};
    EXPECT_FALSE(panel_->object().active());
    Time::set_scale(0);  // as a game may leave it
    panel_->SetEndDate(5, "", false, GameType::PassLevel, -1);
    // Enough frames for the panel to grow to full size, which must not depend on the game's time,
    // stopped above.
    frames(60);
    EXPECT_TRUE(panel_->object().active());
    EXPECT_NEAR(panel_->transform().local_scale().x, 1, 1e-4f);
    EXPECT_EQ(shown("Leaders/Row1/Score"), "9.9K");
    EXPECT_EQ(shown("Leaders/Row2/Name"), "晨晨");
    EXPECT_FALSE(shows("Leaders/Row3"));

    // With no leaders the whole group is hidden and no rows of the earlier opening remain.
    run.LeaderNameList.clear();
    run.LeaderScoreList.clear();
    panel_->object().set_active(false);
    panel_->SetEndDate(5, "", false, GameType::PassLevel, -1);
    EXPECT_FALSE(shows("Leaders"));
}

TEST_F(ResultPanel, ContinueHidesItOrLoadsTheSceneOnce) {
    std::string told;
    // Handlers are called in the order in which they were added.
    panel_->MyDelegate += [&] { told += "a"; };
    panel_->MyDelegate += [&] { told += "b"; };
    panel_->SetEndDate(1, "", false, GameType::PassLevel, -1);
    panel_->OnButtonContinueGame();
    EXPECT_FALSE(panel_->object().active());
    // True makes the button load the scene instead of hiding the panel. The second press falls
    // into that loading and must call no handler, hence "abab" and not "ababab".
    panel_->SetEndDate(2, "", true, GameType::PassLevel, -1);
    panel_->OnButtonContinueGame();
    panel_->OnButtonContinueGame();
    EXPECT_EQ(told, "abab");
    // A second reference to the old panel, as the load replaces `panel_`. It doesn't keep the
    // panel alive and turns empty when the scene goes.
    const Ref<UGUI_Settlement> old = panel_;
    frames(2);
    EXPECT_FALSE(old);
    EXPECT_FALSE(panel_->MyDelegate) << "handlers end with their scene";
}

TEST_F(ResultPanel, TipsRiseAndAreUsedAgain) {
    panel_->SetEndDate(1, "", false, GameType::PassLevel, -1);  // without leaders: one tip
    TipPerfabManager& tips = *TipPerfabManager::Instance;
    tips.TipError("2");
    tips.TipError("3");
    frames(1);
    EXPECT_EQ(text(tips.object().child(0)), "排行榜数据出错，请检查");
    EXPECT_EQ(tips.object().child_count(), 3);
    // Long enough for the tips to rise and switch themselves off.
    frames(90);
    EXPECT_FALSE(tips.object().child(0).active());
    // A tip that has ended is taken for the next text, so there are still three children and the
    // first one now reads "4".
    tips.TipError("4");
    EXPECT_EQ(tips.object().child_count(), 3);
    EXPECT_EQ(text(tips.object().child(0)), "4");
}

}  // namespace
}  // namespace vt
