/*
 * Builds the result panel and fills it when a run ends. add_result_panel makes a tree of named
 * parts and on_created finds them again by path, so names and the order of children tie the two
 * halves together. SetEndDate notes the score in the play record and goes on to ShowAgain, which
 * activates the panel, compares with the stored best score and picks the prompt. The leaderboard
 * and the growing motion belong to on_enabled. Continue then loads a scene or hides the panel, and
 * calls the delegates.
 */
#include "hub/panel_hosted/ugui_settlement.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "hub/common_tool.h"
#include "hub/game_configuration.h"
#include "hub/panel_hosted/tip_perfab_manager.h"
#include "hub/panel_hosted/ugui_canvas.h"
#include "hub/panel_hosted/ugui_game_base.h"
#include "hub/play_record.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

constexpr int leader_rows = 10;
constexpr float grow_seconds = 0.5f;
constexpr float lowered = 34;             // for the title above it
constexpr float lowered_below_bar = 117;  // the bar's values stay in view

}  // namespace

void UGUI_Settlement::on_created() {
    const Object& card = object().at("Ground");
    Text_Title = card.at("Text_Title/Text").need<Label>();
    // Each child is taken for a row and must hold Name and Score, so nothing else may be put under
    // Leaders.
    for (const auto& row : card.at("Leaders").children()) {
        LeaderNameList.emplace_back(row->at("Name").need<Label>());
        LeaderScoreList.emplace_back(row->at("Score").need<Label>());
    }
    // Kept in child order, because ShowAgain uses the position as the GameType: 0 is NewRecord, 1
    // PassLevel, 2 FaillLevel, 3 Persevering.
    for (const auto& prompt : card.at("Result/WithPrompt").children()) WithPromptList.emplace_back(*prompt);
    CoinObj = card.at("Result/Coin");
    Coin_Text = CoinObj->at("Coin_Text").need<Label>();
    Highest_Text = card.at("Result/Highest/Highest_Text").need<Label>();
    Current_Text = card.at("Result/Current/Current_Text").need<Label>();
    card.at("Result/Button_ContinueGame").need<Button>().on_click_do([this] { OnButtonContinueGame(); });
}

void UGUI_Settlement::on_enabled() {
    SetLeader(ReceiveLocalDataManager::GetInstance().GetReceiveLocalData());
    // Negative y moves the card down: by 117 in a scene with a UGUI_GameBase, else by 34.
    object().at("Ground").need<Rect>().set_position(
        {0, first_of<UGUI_GameBase>() ? -lowered_below_bar : -lowered});
    // In real time: a game may have stopped its own when it ended.
    transform().set_local_scale(0);
    // wait is read here, so a game has to set it before the panel is activated. out_back runs a
    // little past full size and settles back.
    scale_to(object(), 1, grow_seconds).ease(ease::out_back).delay(wait).in_real_time();
}

void UGUI_Settlement::SetLeader(const ReceiveLocalData& config) {
    // Without scores the rows keep what they show, and the player gets a tip if the scene has the
    // pool of tips.
    if (config.LeaderScoreList.empty()) {
        if (TipPerfabManager::Instance) TipPerfabManager::Instance->TipError("排行榜数据出错，请检查");
        return;
    }
    // The shortest list decides: 10 rows, 7 names and 6 scores fill 6 rows, and the others stay
    // untouched.
    const std::size_t rows =
        std::min({LeaderNameList.size(), config.LeaderNameList.size(), config.LeaderScoreList.size()});
    for (std::size_t i = 0; i < rows; ++i) {
        LeaderNameList[i]->text = config.LeaderNameList[i];
        // Rows are built with a placeholder in faint ink; a real name gets the normal one.
        LeaderNameList[i]->set_color(look::ink);
        LeaderScoreList[i]->text = Common_Tool::ToKMB(config.LeaderScoreList[i]);
    }
}

void UGUI_Settlement::SetEndDate(int Score, const std::string& title, bool isLoadScen, GameType type,
                                 int Coin) {
    if (Scenes::loading()) return;  // retry or back was pressed in this very frame: the record holds that end
    // A run without a score is recorded as "-1", though the panel shows 0 for it.
    PlayerDatManager::GetInstance().AddScoresList(std::to_string(Score));
    ShowAgain(Score, title, isLoadScen, type, Coin);
}

void UGUI_Settlement::ShowAgain(int Score, const std::string& title, bool isLoadScen, GameType type,
                                int Coin) {
    object().set_active(true);
    IsLoadScen = isLoadScen;
    Text_Title->text = title + "排行榜";
    // Zero counts as a result and shows the row; a run that brings no coins passes -1.
    if (Coin >= 0) {
        CoinObj->set_active(true);
        Coin_Text->text = Common_Tool::ToKMB(Coin);
    }
    // One best score for each scene name. The suffix is part of the stored key, so changing it
    // would lose the scores players already have.
    const std::string key =
        ReceiveLocalDataManager::GetInstance().GetReceiveLocalData().SceneName + "HighestScorePlayerPrefs";
    int best = Preferences::integer(key);
    // Strictly greater, so a tie is no record. With 120 stored, a score of 120 keeps the given
    // type, while 150 is saved and turns it into NewRecord.
    if (Score > best) {
        best = Score;
        Preferences::set(key, Score);
        type = GameType::NewRecord;
    }
    Current_Text->text = Common_Tool::ToKMB(std::max(Score, 0));
    Highest_Text->text = Common_Tool::ToKMB(best);
    // Sets all prompts, not just the fitting one, so that the one from an earlier run disappears
    // when the panel is shown again.
    for (std::size_t i = 0; i < WithPromptList.size(); ++i)
        WithPromptList[i]->set_active(i == static_cast<std::size_t>(type));
    // Games without an end pass each run as a level, also one that came to nothing.
    const bool passed = type == GameType::PassLevel && Score != 0;
    // A PassLevel with 0 points that is no record gets its prompt without confetti.
    if (type == GameType::NewRecord || passed) run(celebrate());
}

Sequence UGUI_Settlement::celebrate() {
    // The same real-time delay as in on_enabled, so the confetti comes when the panel starts to
    // grow.
    if (wait > 0) co_await real_seconds(wait);
    ui::celebrate(ugui_canvas());
}

void UGUI_Settlement::OnButtonContinueGame() {
    // While a scene loads, a second press neither starts another load nor calls the handlers
    // again.
    if (Scenes::loading()) return;
    if (IsLoadScen)
        ResourceManager::GetInstance().LoadLocalSceneAsync(false);
    else
        object().set_active(false);
    // A copy, because a handler may add to or clear MyDelegate, which would invalidate the
    // iterators of a loop over the member itself.
    const auto handlers = MyDelegate;
    for (const auto& handler : handlers) handler();
}

namespace {

using ui::Corner;

/// A text that keeps to one line, at one side of its parent.
Label& line(Object& parent, const char* name, const char* words, Corner side, vec2 size, float offset,
            float font, Color color = look::ink) {
    // The offset counts to the right from either side: 108 moves a name in from the left edge, -30
    // a score in from the right one.
    return ui::text(parent, name, words, font, color)
        .at(side, {offset, 0})
        .size(size)
        .with([side](Label& label) {
            label.style.align = side == Corner::left ? TextStyle::Align::left : TextStyle::Align::right;
            label.wraps = false;
        });
}

// Places count from 1. Ten rows of 72 and nine gaps of 8 take 792 of the 840 that Leaders is high.
void build_leader(Object& leaders, int place) {
    constexpr float height = 72;
    static constexpr Color medals[] = {look::gold, Color::hex(0xa9b8cf), Color::hex(0xdb9a62)};
    Object& row = ui::well(leaders, "Row" + std::to_string(place)).size(880, height).with([](RoundBox& box) {
        box.set_color(Color::white);
    });
    Object& badge =
        ui::well(row, "Place").size(56, 56).at(Corner::left, {18, 0}).with([place](RoundBox& box) {
            // Half of 56, which makes the square badge round.
            box.radius = 28;
            // Places 1 to 3 read medals[0] to medals[2]; the test keeps later places from reading
            // past the array.
            box.set_color(place <= 3 ? medals[place - 1] : Color::clear);
        });
    ui::text(badge, "Text", std::to_string(place), 40, place <= 3 ? Color::white : look::faint_ink)
        .fill()
        ->style.weight = Weight::bold;
    line(row, "Name", "虚位以待", Corner::left, {500, height}, 108, 46, look::faint_ink).style.plain = true;
    line(row, "Score", "", Corner::right, {230, height}, -30, 50).style.weight = Weight::bold;
}

void build_prompts(Object& result) {
    struct Prompt {
        const char* name;
        const char* icon;
        const char* word;
        Color color;
    };
    // The order has to match GameType, or ShowAgain would light the wrong prompt.
    const Prompt prompts[] = {{"NewRecord", "outcome_record", "新纪录", look::warm_low},
                              {"PassLevel", "outcome_passed", "过关了", look::good_low},
                              {"FaillLevel", "outcome_lost", "再试一次", look::accent_low},
                              {"Persevering", "outcome_on", "继续加油", look::accent_low}};
    Object& all = ui::box(result, "WithPrompt").size(640, 326);
    // Picture and word fill the box exactly: 224 + 102 = 326. All start hidden until a result
    // picks one.
    for (const Prompt& prompt : prompts) {
        Object& box = ui::box(all, prompt.name).fill().hidden();
        ui::icon(box, "Picture", prompt.icon).size(224, 224).at(Corner::top);
        ui::title(box, "Word", prompt.word, prompt.color).at(Corner::bottom).size(640, 102);
    }
}

// The parts fill the column's 840 when coins are shown: 326 + 112 + 88 + 88 + 154 = 768, and four
// gaps of 18 add 72. A taller part needs room from another.
void build_result(Object& result) {
    build_prompts(result);
    Object& current = ui::well(result, "Current").size(640, 112);
    line(current, "Title", "得分", Corner::left, {220, 100}, 40, look::text_size);
    line(current, "Current_Text", "0", Corner::right, {360, 110}, -40, 84).style.weight = Weight::bold;
    Object& highest = ui::well(result, "Highest").size(640, 88);
    line(highest, "Title", "最高分", Corner::left, {220, 80}, 40, look::text_size, look::faint_ink);
    line(highest, "Highest_Text", "0", Corner::right, {360, 90}, -40, 60, look::faint_ink).style.weight =
        Weight::bold;
    // Hidden until ShowAgain is given a number of coins.
    Object& coin = ui::well(result, "Coin").size(640, 88).hidden();
    ui::icon(coin, "Picture", "coins").size(68, 68).at(Corner::left, {40, 0});
    line(coin, "Coin_Text", "0", Corner::right, {360, 90}, -40, 60).style.weight = Weight::bold;
    ui::button(result, "Button_ContinueGame", "继续", ui::Style::good).size(640, 154);
}

}  // namespace

UGUI_Settlement& add_result_panel() {
    Object& panel = ui::box(ugui_canvas(), "UGUI_Settlement").fill().hidden();
    ui::veil(panel)->tint = Color::clear;  // keeps presses from the bar and the game
    // Leaders and Result take 920 + 640 of the width and 46 at either edge, which leaves 48
    // between them.
    Object& card = ui::card(panel, "Ground").size(1700, 986);
    ui::banner(card, "Text_Title", "").size(1000, 156);
    Object& leaders =
        ui::well(card, "Leaders").size(920, 840).at(Corner::bottom_left, {46, 46}).with([](RoundBox& box) {
            box.radius = 44;
        });
    leaders.add<Stack>().gap = 8;
    for (int place = 1; place <= leader_rows; ++place) build_leader(leaders, place);
    build_result(ui::column(card, "Result", 18).size(640, 840).at(Corner::bottom_right, {-46, 46}));
    ui::box(ugui_canvas(), "TipPerfabManager").object().add<TipPerfabManager>();
    // Added last, since on_created looks up the parts built above.
    return panel.add<UGUI_Settlement>();
}

}  // namespace vt
