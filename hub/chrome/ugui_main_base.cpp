#include "hub/chrome/ugui_main_base.h"

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "hub/chrome/ugui_canvas.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/game_configuration.h"
#include "hub/play_record.h"
#include "hub/start_choice.h"

namespace vt {
namespace {

constexpr float automatic_start = 0.5f;
constexpr float shrink_seconds = 0.5f;

/// What belongs to a choice: the drop-down's name, which also ends the stored key, its caption and its list.
struct Kind {
    const char* name;
    const char* caption;
    std::vector<std::string> ListData::*items;
};
const Kind& kind_of(PanelChoice choice) {
    static const Kind kinds[] = {{StartChoice::level, "关卡", &ListData::LevelNameList},
                                 {StartChoice::skin, "图案", &ListData::ShowSkinNameList},
                                 {StartChoice::difficulty, "难度", &ListData::DifficultyList}};
    return kinds[static_cast<int>(choice)];
}

constexpr PanelChoice choices[] = {PanelChoice::level, PanelChoice::skin, PanelChoice::difficulty};

const std::vector<std::string>& items_of(PanelChoice choice, const std::string& scene) {
    static const std::vector<std::string> none;
    const ListData* list = ReceiveLocalDataManager::GetInstance().GetSceneNameListData(scene);
    return list ? list->*kind_of(choice).items : none;
}

}  // namespace

int UGUI_MainBase::Chosen(PanelChoice kind, const std::string& scene) {
    return StartChoice::get(scene, kind_of(kind).name);
}

int UGUI_MainBase::Chosen(PanelChoice kind) { return Chosen(kind, Scenes::active()); }

void UGUI_MainBase::on_enabled() {
    started_ = false;
    const ListData* list = ReceiveLocalDataManager::GetInstance().GetSceneNameListData(Scenes::active());
    object().at("MainPanelSet/Image_Title").need<Label>().text = list ? list->TitleName : std::string();
    for (const PanelChoice choice : choices) SetDropdown(choice);
    if (!UGUI_GameBase::IsMain) delay("OnButtonStartGame", automatic_start, [this] { OnButtonStartGame(); });
}

void UGUI_MainBase::SetDropdown(PanelChoice choice) {
    const Kind& kind = kind_of(choice);
    const auto& items = items_of(choice, Scenes::active());
    Object& row = object().at("MainPanelSet/ChooseManager").at(std::string("Row") + kind.name);
    row.set_active(!items.empty());
    if (items.empty()) return;
    DropDown& drop_down = row.at(kind.name).need<DropDown>();
    drop_down.set_options(items);
    drop_down.set_value(Chosen(choice));
    drop_down.changed = {[&kind](int index) { StartChoice::set(Scenes::active(), kind.name, index); }};
}

void UGUI_MainBase::OnButtonStartGame() {
    // Pressed again while the panel shrinks, or while it is about to start by itself: a run starts once.
    if (std::exchange(started_, true)) return;
    cancel("OnButtonStartGame");
    scale_to(object(), 0, shrink_seconds).ease(ease::in_back);
    PlayerDatManager& record = PlayerDatManager::GetInstance();
    const auto name = [](PanelChoice choice) { return items_of(choice, Scenes::active())[static_cast<std::size_t>(Chosen(choice))]; };
    const auto offered = [](PanelChoice choice) { return !items_of(choice, Scenes::active()).empty(); };
    if (offered(PanelChoice::skin)) record.AddSkinNameList(name(PanelChoice::skin));
    if (offered(PanelChoice::difficulty)) record.AddDifficultyList(name(PanelChoice::difficulty));
    if (offered(PanelChoice::level)) record.AddLevelNameList(name(PanelChoice::level));
    const auto handlers = MyDelegate;
    for (const auto& handler : handlers) handler();
}

UGUI_MainBase& add_start_panel() {
    Object& panel = ui::box(ugui_canvas(), "UGUI_MainBase").fill().object();
    Object& card = ui::card(panel, "MainPanelSet").size(1120, 1000);
    ui::title(card, "Image_Title", "").at(ui::Corner::top, {0, -44}).size(1000, 130);
    Object& rows = ui::column(card, "ChooseManager", 28).fill({80, 250, 80, 190});
    for (const PanelChoice choice : choices) {
        const Kind& kind = kind_of(choice);
        Object& row = ui::row(rows, std::string("Row") + kind.name, 28).size(960, 124);
        ui::text(row, "Caption", kind.caption).size(260, 124).with([](Label& label) {
            label.style.align = TextStyle::Align::right;
            label.style.weight = Weight::bold;
        });
        ui::drop_down(row, kind.name, {}).size(620, 124);
    }
    UGUI_MainBase& made = panel.add<UGUI_MainBase>();
    ui::button(card, "Button_StartGame", "开始", ui::Style::good).size(560, 164).at(ui::Corner::bottom, {0, 60}).click([&made] { made.OnButtonStartGame(); });
    return made;
}

}  // namespace vt
