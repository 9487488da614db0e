#include "hub/chrome/ugui_settlement.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "hub/chrome/tip_perfab_manager.h"
#include "hub/chrome/ugui_canvas.h"
#include "hub/common_tool.h"
#include "hub/game_configuration.h"
#include "hub/play_record.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

constexpr int leader_rows = 10;

Label& label(Object& panel, const std::string& path) { return panel.at("Ground/" + path).need<Label>(); }

}  // namespace

void UGUI_Settlement::on_enabled() {
    SetLeader();
    transform().set_local_scale(0);
    scale_to(object(), 1, 0.5f).ease(ease::out_back);
}

void UGUI_Settlement::SetLeader() {
    const ReceiveLocalData& data = ReceiveLocalDataManager::GetInstance().GetReceiveLocalData();
    if (data.LeaderScoreList.empty()) {
        if (TipPerfabManager::Instance) TipPerfabManager::Instance->TipError("排行榜数据出错，请检查");
        return;
    }
    const std::size_t rows = std::min({data.LeaderNameList.size(), data.LeaderScoreList.size(), static_cast<std::size_t>(leader_rows)});
    for (std::size_t i = 0; i < rows; ++i) {
        const std::string row = "Leaders/Row" + std::to_string(i + 1);
        label(object(), row + "/Name").text = data.LeaderNameList[i];
        label(object(), row + "/Score").text = Common_Tool::ToKMB(data.LeaderScoreList[i]);
    }
}

void UGUI_Settlement::SetEndDate(int Score, const std::string& title, bool isLoadScen, GameType type, int Coin) {
    PlayerDatManager::GetInstance().AddScoresList(std::to_string(Score));
    ShowAgain(Score, title, isLoadScen, type, Coin);
}

void UGUI_Settlement::ShowAgain(int Score, const std::string& title, bool isLoadScen, GameType type, int Coin) {
    object().set_active(true);
    IsLoadScen = isLoadScen;
    label(object(), "Text_Title").text = title + "排行榜";
    if (Coin >= 0) {
        object().at("Ground/Result/Coin").set_active(true);
        label(object(), "Result/Coin/Coin_Text").text = Common_Tool::ToKMB(Coin);
    }
    const std::string key = ReceiveLocalDataManager::GetInstance().GetReceiveLocalData().SceneName + "HighestScorePlayerPrefs";
    int best = Preferences::integer(key);
    if (Score > best) {
        best = Score;
        Preferences::set(key, Score);
        type = GameType::NewRecord;
    }
    label(object(), "Result/Current/Current_Text").text = Common_Tool::ToKMB(std::max(Score, 0));
    label(object(), "Result/Highest/Highest_Text").text = Common_Tool::ToKMB(best);
    const auto& prompts = object().at("Ground/Result/WithPrompt").children();
    for (std::size_t i = 0; i < prompts.size(); ++i) prompts[i]->set_active(i == static_cast<std::size_t>(type));
}

void UGUI_Settlement::OnButtonContinueGame() {
    if (Scenes::loading()) return;
    if (IsLoadScen) ResourceManager::GetInstance().LoadLocalSceneAsync(false);
    else object().set_active(false);
    const auto handlers = MyDelegate;
    for (const auto& handler : handlers) handler();
}

namespace {

void build_leaders(Object& card) {
    Object& leaders = ui::well(card, "Leaders").size(860, 940).at(ui::Corner::bottom_left, {50, 50});
    Stack& rows = leaders.add<Stack>();
    rows.gap = 6;
    for (int i = 1; i <= leader_rows; ++i) {
        Object& row = ui::row(leaders, "Row" + std::to_string(i), 20).size(800, 86);
        const Color place = i == 1 ? look::warm : i <= 3 ? look::accent : look::faint_ink;
        ui::text(row, "Place", std::to_string(i), 48, place).size(90, 86)->style.weight = Weight::bold;
        ui::text(row, "Name", "").size(400, 86).with([](Label& name) {
            name.style.align = TextStyle::Align::left;
            name.wraps = false;
        });
        ui::text(row, "Score", "").size(230, 86).with([](Label& score) {
            score.style.align = TextStyle::Align::right;
            score.style.weight = Weight::bold;
        });
    }
}

void build_prompts(Object& result) {
    struct Prompt {
        const char* name;
        const char* icon;
        const char* word;
        Color color;
    };
    const Prompt prompts[] = {{"NewRecord", "outcome_record", "新纪录", look::warm},
                              {"PassLevel", "outcome_passed", "过关了", look::good},
                              {"FaillLevel", "outcome_lost", "再试一次", look::accent},
                              {"Persevering", "outcome_on", "继续加油", look::accent}};
    Object& all = ui::box(result, "WithPrompt").size(640, 400).at(ui::Corner::top).object();
    for (const Prompt& prompt : prompts) {
        Object& box = ui::box(all, prompt.name).fill().hidden().object();
        ui::icon(box, "Picture", prompt.icon).size(250, 250).at(ui::Corner::top);
        ui::title(box, "Word", prompt.word, prompt.color).at(ui::Corner::bottom).size(640, 120);
    }
}

void build_number(Object& result, const char* name, const char* caption, float size, float below) {
    Object& row = ui::row(result, name, 24).size(640, size * 1.3f).at(ui::Corner::top, {0, below});
    ui::text(row, "Title", caption, size * 0.75f, look::faint_ink).size(300, size * 1.3f)->style.align = TextStyle::Align::right;
    ui::text(row, std::string(name) + "_Text", "0", size).size(300, size * 1.3f).with([](Label& number) {
        number.style.align = TextStyle::Align::left;
        number.style.weight = Weight::bold;
    });
}

}  // namespace

UGUI_Settlement& add_result_panel() {
    ui::box(ugui_canvas(), "TipPerfabManager").object().add<TipPerfabManager>();
    Object& panel = ui::box(ugui_canvas(), "UGUI_Settlement").fill().hidden().object();
    Object& card = ui::card(panel, "Ground").size(1660, 1180);
    ui::title(card, "Text_Title", "").at(ui::Corner::top, {0, -40}).size(1500, 120);
    build_leaders(card);
    Object& result = ui::box(card, "Result").size(640, 980).at(ui::Corner::bottom_right, {-60, 50}).object();
    build_prompts(result);
    build_number(result, "Current", "得分", 76, -430);
    build_number(result, "Highest", "最高分", 60, -545);
    Object& coin = ui::row(result, "Coin", 20).size(640, 90).at(ui::Corner::top, {0, -645}).hidden().object();
    ui::icon(coin, "Picture", "coin", look::gold).size(84, 84);
    ui::text(coin, "Coin_Text", "0", 64).size(260, 90).with([](Label& number) {
        number.style.align = TextStyle::Align::left;
        number.style.weight = Weight::bold;
    });
    UGUI_Settlement& made = panel.add<UGUI_Settlement>();
    ui::button(result, "Button_ContinueGame", "继续", ui::Style::good).size(520, 160).at(ui::Corner::bottom).click([&made] { made.OnButtonContinueGame(); });
    return made;
}

}  // namespace vt
