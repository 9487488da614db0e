/*
 * Builds a scene's start panel and turns a start press, or a timer, into one recorded start. Each
 * enabling looks up the active scene's list, fills the choices and decides from
 * UGUI_GameBase::IsMain whether the panel waits or starts by itself. A changed choice goes to
 * StartChoice at once, and the start reads it back from there, not from the dropdowns. Both ways
 * to start meet in OnButtonStartGame, which locks the card, records the chosen names and then
 * calls MyDelegate.
 */
#include "hub/chrome/ugui_main_base.h"

#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "hub/chrome/ugui_canvas.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/game_configuration.h"
#include "hub/how_to_play.h"
#include "hub/play_record.h"

namespace vt {
namespace {

constexpr float automatic_start = 0.5f;
constexpr float shrink_seconds = 0.5f;
// What the veil leaves free while a run is about to start by itself.
constexpr float bar_height = 170;

}  // namespace

void UGUI_MainBase::on_created() {
    Image_Title = object().at("MainPanelSet/Image_Title/Text").need<Label>();
    const Object& choices = object().at("MainPanelSet/ChooseManager");
    // The name serves twice: as the child under ChooseManager and as the key in StartChoice. The
    // callback reads listData when a choice changes, so on_enabled can point it at another list
    // without binding anew.
    const auto bind = [this, &choices](Ref<DropDown>& dropdown, const char* name) {
        dropdown = choices.at(name).need<DropDown>();
        dropdown->changed +=
            [this, name](int chosen) { StartChoice::set(listData->SceneName, name, chosen); };
    };
    bind(LevelDropdown, StartChoice::level);
    bind(SkinsDropdown, StartChoice::skin);
    bind(DifficultyDropdown, StartChoice::difficulty);
    object().at("MainPanelSet/Button_StartGame").need<Button>().on_click_do([this] { OnButtonStartGame(); });
}

void UGUI_MainBase::on_enabled() {
    // Static, since listData keeps pointing at it after this call. Its empty lists hide the three
    // dropdowns and their parent.
    static const ListData nothing_to_choose{.TitleName = "准备好了吗"};
    started_ = false;
    listData = ReceiveLocalDataManager::GetInstance().GetSceneNameListData(Scenes::active());
    if (!listData) log_warning("there is no start-panel list for " + Scenes::active());
    if (!listData) listData = &nothing_to_choose;

    // Undoes the shrinking, and the next line the lock, of an earlier start.
    transform().set_local_scale(1);
    object().at("MainPanelSet").need<Group>().takes_presses = true;
    Image_Title->text = listData->TitleName;
    show_how_to_play(object().at("MainPanelSet/HowToPlay"), Scenes::active());
    SetDropdown(LevelDropdown, listData->LevelNameList, StartChoice::level);
    SetDropdown(SkinsDropdown, listData->ShowSkinNameList, StartChoice::skin);
    SetDropdown(DifficultyDropdown, listData->DifficultyList, StartChoice::difficulty);
    object()
        .at("MainPanelSet/ChooseManager")
        .set_active(!listData->LevelNameList.empty() || !listData->ShowSkinNameList.empty() ||
                    !listData->DifficultyList.empty());
    waits_ = UGUI_GameBase::IsMain;
    object().at("MainPanelSet").set_active(waits_);
    // Before a run that starts by itself the bar is there already, and answers.
    Image& veil = object().at("Veil").need<Image>();
    veil.covers_screen = waits_;
    veil.rect().fill({0, 0, 0, waits_ ? 0 : bar_height});
    if (!waits_) delay("OnButtonStartGame", automatic_start, [this] { OnButtonStartGame(); });
}

void UGUI_MainBase::on_pointer_down(const PointerEvent& press) {
    if (!waits_) Input::put_off(press.id, 0);
}

void UGUI_MainBase::SetDropdown(const Ref<DropDown>& dropdown, const std::vector<std::string>& vs,
                                const char* name) {
    dropdown->object().set_active(!vs.empty());
    if (vs.empty()) return;
    // The value is an index into the options, so these are set first.
    dropdown->set_options(vs);
    dropdown->set_value(StartChoice::get(listData->SceneName, name));
}

// The index is used unchecked: vs must not be empty and must be the list that the choice was made
// from.
std::string UGUI_MainBase::NameOf(const std::vector<std::string>& vs, const char* name) const {
    return vs[StartChoice::get(listData->SceneName, name)];
}

void UGUI_MainBase::OnButtonStartGame() {
    // Pressed again while the panel shrinks, or while it is about to start by itself: a run starts once.
    if (std::exchange(started_, true)) return;
    cancel("OnButtonStartGame");
    // What was chosen holds for the run, also while the panel shrinks.
    object().at("MainPanelSet").need<Group>().takes_presses = false;
    for (DropDown* list : object().all_in_children<DropDown>()) list->close();
    scale_to(object(), 0, shrink_seconds);
    object().at("Veil").need<Image>().takes_presses = false;

    PlayerDatManager& record = PlayerDatManager::GetInstance();
    const ListData& list = *listData;
    // An empty list adds nothing: with difficulties alone, AddDifficultyList is the one call made.
    // The names are in the record before MyDelegate begins the run.
    if (!list.ShowSkinNameList.empty())
        record.AddSkinNameList(NameOf(list.ShowSkinNameList, StartChoice::skin));
    if (!list.DifficultyList.empty())
        record.AddDifficultyList(NameOf(list.DifficultyList, StartChoice::difficulty));
    if (!list.LevelNameList.empty()) record.AddLevelNameList(NameOf(list.LevelNameList, StartChoice::level));
    // Runs at once, while the panel still has half a second of shrinking ahead.
    MyDelegate();
}

UGUI_MainBase& add_start_panel() {
    Object& panel = ui::box(ugui_canvas(), "UGUI_MainBase").fill().object();
    ui::veil(panel);  // keeps presses from the bar and the game
    Object& card = ui::card(panel, "MainPanelSet")
                       .size(1040, 900)
                       .at(ui::Corner::centre, {0, -30})
                       .stacked(44, {80, 76, 80, 140});
    // Lets the start switch off the whole card through one takes_presses.
    card.add<Group>();
    ui::banner(card, "Image_Title", "");
    ui::row(card, "HowToPlay", 16).size(880, 104);
    Object& choices = ui::box(card, "ChooseManager").size(880, 0).stacked(28, vec4(0)).object();
    ui::setting(choices, StartChoice::level, "关卡", {});
    ui::setting(choices, StartChoice::skin, "图案", {});
    ui::setting(choices, StartChoice::difficulty, "难度", {});
    ui::button(card, "Button_StartGame", "开始", ui::Style::good).size(640, 176);
    // Added last, when the children that on_created looks up by path exist.
    return panel.add<UGUI_MainBase>();
}

}  // namespace vt
