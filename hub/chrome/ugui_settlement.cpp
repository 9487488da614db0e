/*
 * Builds the result panel and shows a finished run on it. A game's call of passed, lost or ended
 * goes through end to SetEndDate, which adds the score to the play record, shows the panel and
 * compares the score with the stored best. Showing it sets off on_enabled, which fills the
 * leaderboard and lets the panel grow. Continue then loads the scene anew or hides the panel, as
 * IsLoadScen says, and calls MyDelegate. The builders at the end give the children the names by
 * which on_created finds them.
 */
#include "hub/chrome/ugui_settlement.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "hub/chrome/tip_perfab_manager.h"
#include "hub/chrome/ugui_canvas.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/common_tool.h"
#include "hub/game.h"
#include "hub/game_configuration.h"
#include "hub/outcome.h"
#include "hub/play_record.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

constexpr int leader_rows = 10;
// A row of the leaderboard is higher where there are few.
constexpr float lowest_row = 60;
constexpr float highest_row = 98;
// Height shared out among the rows: 600 over the ten that are built gives exactly lowest_row.
constexpr float all_rows = 600;
constexpr float grow_seconds = 0.5f;
constexpr float lowered = 34;             // for the title above it
constexpr float lowered_below_bar = 117;  // the bar's values stay in view

}  // namespace

void UGUI_Settlement::on_created() {
    const Object& card = object().at("Ground");
    Text_Title = card.at("Text_Title/Text").need<Label>();
    Leaders = card.at("Leaders");
    // Gathered in child order, so one index serves both lists and Leaders->child in SetLeader.
    for (const auto& row : Leaders->children()) {
        LeaderNameList.emplace_back(row->at("Name").need<Label>());
        LeaderScoreList.emplace_back(row->at("Score").need<Label>());
    }
    for (const auto& prompt : card.at("Result/WithPrompt").children()) WithPromptList.emplace_back(*prompt);
    CoinObj = card.at("Result/More/Coin");
    Coin_Text = CoinObj->at("Coin_Text").need<Label>();
    Highest_Text = card.at("Result/More/Highest/Highest_Text").need<Label>();
    Current_Text = card.at("Result/Current/Current_Text").need<Label>();
    card.at("Result/Button_ContinueGame").need<Button>().on_click_do([this] { OnButtonContinueGame(); });
}

void UGUI_Settlement::on_enabled() {
    SetLeader(ReceiveLocalDataManager::GetInstance().GetReceiveLocalData());
    object().at("Ground").need<Rect>().set_position(
        {0, first_of<UGUI_GameBase>() ? -lowered_below_bar : -lowered});
    // In real time: a game may have stopped its own when it ended.
    transform().set_local_scale(0);
    scale_to(object(), 1, grow_seconds).in_real_time();
    object().at("Ground/Result/Button_ContinueGame").need<Button>().rest(grow_seconds);
}

void UGUI_Settlement::SetLeader(const ReceiveLocalData& config) {
    // The shortest of built rows, names and scores decides, so no index runs past a list: ten
    // rows, 8 names and 7 scores show 7 rows.
    const std::size_t rows =
        std::min({LeaderNameList.size(), config.LeaderNameList.size(), config.LeaderScoreList.size()});
    // Seven rows get 600 / 7, about 86; six would get 100 and are held to 98. Counting at least 1
    // avoids a division by zero when there is no row.
    const float height =
        std::clamp(all_rows / static_cast<float>(std::max<std::size_t>(rows, 1)), lowest_row, highest_row);
    // Runs over all built rows, so that those beyond the data are hidden and those hidden earlier
    // come back.
    for (std::size_t i = 0; i < LeaderNameList.size(); ++i) {
        Object& row = Leaders->child(static_cast<int>(i));
        row.set_active(i < rows);
        if (i >= rows) continue;
        row.need<Rect>().set_size({row.need<Rect>().size().x, height});
        LeaderNameList[i]->text = config.LeaderNameList[i];
        LeaderScoreList[i]->text = Common_Tool::ToKMB(config.LeaderScoreList[i]);
    }
    // Without rows the whole board goes, and the card, which hugs its contents, becomes narrower.
    Leaders->set_active(rows > 0);
    if (config.LeaderScoreList.empty() && TipPerfabManager::Instance)
        TipPerfabManager::Instance->TipError("排行榜数据出错，请检查");
}

void UGUI_Settlement::end(GameType type, int score, int coins) {
    // Passes IsLoadScen on as it stands, so a game sets it beforehand to choose what continue
    // does.
    SetEndDate(score, hub::title(Scenes::active()), IsLoadScen, type, coins);
}

void UGUI_Settlement::SetEndDate(int Score, const std::string& title, bool isLoadScen, GameType type,
                                 int Coin) {
    if (Scenes::loading()) return;  // retry or back was pressed in this very frame: the record holds that end
    // The score goes in as given: a run without one is recorded as "-1", though the panel shows 0.
    PlayerDatManager::GetInstance().AddScoresList(std::to_string(Score));
    object().set_active(true);
    IsLoadScen = isLoadScen;
    Text_Title->text = title + "排行榜";
    if (Coin >= 0) {
        CoinObj->set_active(true);
        Coin_Text->text = Common_Tool::ToKMB(Coin);
    }
    // The best score is kept under the SceneName of the received data, not the active scene's
    // name. With another suffix, scores already stored would no longer be found.
    const std::string key =
        ReceiveLocalDataManager::GetInstance().GetReceiveLocalData().SceneName + "HighestScorePlayerPrefs";
    int best = Preferences::integer(key);
    // Only a higher score counts: with 120 stored, 120 changes nothing, while 150 is saved and
    // turns even a lost run into NewRecord. This has to happen before the prompt is chosen below.
    if (Score > best) {
        best = Score;
        Preferences::set(key, Score);
        type = GameType::NewRecord;
    }
    Current_Text->text = Common_Tool::ToKMB(std::max(Score, 0));
    Highest_Text->text = Common_Tool::ToKMB(best);
    // Prompts are picked by position; the others are switched off, including one left from an
    // earlier run.
    for (std::size_t i = 0; i < WithPromptList.size(); ++i)
        WithPromptList[i]->set_active(i == static_cast<std::size_t>(type));
}

void UGUI_Settlement::OnButtonContinueGame() {
    if (Scenes::loading()) return;
    if (IsLoadScen)
        ResourceManager::GetInstance().LoadLocalSceneAsync(false);
    else
        object().set_active(false);
    // Called in both cases, after the load was asked for or the panel hidden.
    MyDelegate();
}

namespace {

using ui::Corner;

constexpr vec2 result_size{680, 0};
constexpr float small_gap = 16;
constexpr float leaders_edge = 16;
constexpr float leaders_width = 500;

/// A text that keeps to one line, at one side of its parent.
Label& line(Object& parent, const char* name, const char* words, Corner side, vec2 size, float offset,
            float font, Color color = look::ink) {
    // A positive offset moves in from the left edge, a negative one from the right. The alignment
    // follows the side, so longer text grows inward.
    return ui::text(parent, name, words, font, color)
        .at(side, {offset, 0})
        .size(size)
        .with([side](Label& label) {
            label.style.align = side == Corner::left ? TextStyle::Align::left : TextStyle::Align::right;
            label.wraps = false;
        });
}

void build_leader(Object& leaders, int place) {
    // Places 1 to 3 take medals[place - 1]; from 4 on the badge is clear and its number faint.
    static constexpr Color medals[] = {look::gold, Color::hex(0xa9b8cf), Color::hex(0xe3a87c)};
    // The height is a start value that SetLeader replaces; the width is 500 less 16 at each side,
    // 468.
    Object& row = ui::well(leaders, "Row" + std::to_string(place))
                      .size(leaders_width - 2 * leaders_edge, lowest_row)
                      .with([](RoundBox& box) { box.set_color(Color::white); });
    Object& badge =
        ui::well(row, "Place").size(50, 50).at(Corner::left, {12, 0}).with([place](RoundBox& box) {
            box.radius = 25;
            box.set_color(place <= 3 ? medals[place - 1] : Color::clear);
        });
    ui::text(badge, "Text", std::to_string(place), 36, place <= 3 ? look::ink : look::faint_ink)
        .fill()
        ->style.weight = Weight::bold;
    line(row, "Name", "", Corner::left, {270, lowest_row}, 76, 38).style.plain = true;
    line(row, "Score", "", Corner::right, {150, lowest_row}, -20, 40).style.weight = Weight::bold;
}

// The order must be that of GameType, since SetEndDate compares a prompt's place with the enum's
// value: PassLevel is 1, so its prompt is the second child.
void build_prompts(Object& result) {
    Object& all = ui::box(result, "WithPrompt").size(result_size.x, 302);
    for (const auto& [name, outcome] :
         {std::pair("NewRecord", Outcome::new_record), std::pair("PassLevel", Outcome::passed),
          std::pair("FaillLevel", Outcome::lost), std::pair("Persevering", Outcome::ended)})
        add_outcome(all, name, outcome).set_active(false);
}

void build_result(Object& result) {
    build_prompts(result);
    Object& current = ui::well(result, "Current").size(result_size.x, 120);
    line(current, "Title", "得分", Corner::left, {200, 90}, 40, 50);
    line(current, "Current_Text", "0", Corner::right, {420, 124}, -40, 100).style.weight = Weight::bold;
    Object& more = ui::row(result, "More", small_gap).size(result_size.x, 80);
    more.need<Stack>().fills = true;
    Object& highest = ui::well(more, "Highest").size(0, 80);
    line(highest, "Title", "最高分", Corner::left, {150, 76}, 32, 38, look::faint_ink);
    line(highest, "Highest_Text", "0", Corner::right, {160, 80}, -32, 52, look::faint_ink).style.weight =
        Weight::bold;
    Object& coin = ui::well(more, "Coin").size(0, 80).hidden();
    ui::icon(coin, "Picture", "gold_coin").size(60, 60).at(Corner::left, {32, 0});
    line(coin, "Coin_Text", "0", Corner::right, {210, 80}, -32, 52).style.weight = Weight::bold;
    ui::button(result, "Button_ContinueGame", "继续", ui::Style::good).size(600, 136);
}

}  // namespace

UGUI_Settlement& add_result_panel() {
    Object& panel = ui::box(ugui_canvas(), "UGUI_Settlement").fill().hidden();
    ui::veil(panel);  // keeps presses from the bar and the game
    Object& card = ui::card(panel, "Ground");
    card.add<Stack>([](Stack& stack) {
        stack.column = false;
        stack.gap = 32;
        stack.padding = {36, 36, 36, 96};
        stack.hug = stack.hug_across = true;
    });
    ui::banner(card, "Text_Title", "").size(720, 140);
    build_result(ui::box(card, "Result").size(result_size).stacked(small_gap, vec4(0)));
    Object& leaders = ui::well(card, "Leaders").size(leaders_width, 0).stacked(6, vec4(leaders_edge));
    for (int place = 1; place <= leader_rows; ++place) build_leader(leaders, place);
    // Tips rise beside the card, which is narrow when there is something to say.
    ui::box(ugui_canvas(), "TipPerfabManager").at(Corner::centre, {-640, 0}).object().add<TipPerfabManager>();
    // Added last, when the children that on_created looks up are in place.
    return panel.add<UGUI_Settlement>();
}

}  // namespace vt
