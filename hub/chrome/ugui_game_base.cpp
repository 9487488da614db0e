/*
 * Runs the bar over a game: values on the left, buttons on the right. add_game_bar builds the
 * parts under the names that on_created looks up, and on_started takes captions from the game's
 * list and finds the start and result panels beside the bar. From then on each frame fades the two
 * sides according to the state of those panels. Retry and back both go through LeaveRun, which
 * records the score last set with IsScore and loads the scene again.
 */
#include "hub/chrome/ugui_game_base.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "hub/chrome/ugui_canvas.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"
#include "hub/game.h"
#include "hub/game_configuration.h"
#include "hub/play_record.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

// The order is the index that SetValueText and ShowChange take, and the order of the captions in
// the game's list: index 1 is "Score".
constexpr const char* values[] = {"Time", "Score", "Level", "PassScore", "NextLevel"};
constexpr float fade_seconds = 0.25f;

void fade(Group& side, bool visible, float step) {
    // The clamp lets a step of 1 settle the side at once. A frame of 0.05 seconds gives a step of
    // 0.2, so a full fade takes five of them.
    side.opacity = std::clamp(side.opacity + (visible ? step : -step), 0.0f, 1.0f);
}

}  // namespace

void UGUI_GameBase::on_created() {
    for (const std::string value : values) {
        const Object& group = object().at("LeftControl/" + value);
        ShowTitleName.emplace_back(group.at("Text_Title").need<Label>());
        SetTextName.emplace_back(group.at("Text_" + value).need<Label>());
    }
}

void UGUI_GameBase::on_started() {
    const ListData* list = ReceiveLocalDataManager::GetInstance().GetSceneNameListData(Scenes::active());
    const std::size_t shown = list ? list->GameingChooseList.size() : 0;
    for (std::size_t i = 0; i < std::size(values); ++i) {
        // The children stand in the order of the values, so a game with two captions shows "Time"
        // and "Score" and hides the other three. Without list data all are hidden.
        object().at("LeftControl").child(static_cast<int>(i)).set_active(i < shown);
        if (i < shown) ShowTitleName[i]->text = list->GameingChooseList[i];
    }
    LeftControl = object().at("LeftControl").get<Group>();
    RightControl = object().at("RightControl").get<Group>();
    start_ = object().parent()->get_in_children<UGUI_MainBase>(true);
    result_ = object().parent()->get_in_children<UGUI_Settlement>(true);
    // Sets both sides at once, so that the bar does not fade in or out when the scene opens.
    ShowSides(1);
    Button_MusicOnClick();
}

void UGUI_GameBase::on_frame() {
    // Real time, so the sides also fade while the game's time stands still.
    ShowSides(Time::real_step() / fade_seconds);
}

/// The values come with the run, or with the first one that the game shows before it. The buttons go at its
/// end: behind the result panel nobody could press them.
void UGUI_GameBase::ShowSides(float step) {
    // A game without a start panel, or whose panel is hidden or no longer waits, counts as
    // started.
    const bool started = !start_ || !start_->object().active() || !start_->waits();
    const bool ended = result_ && result_->object().active();
    fade(*LeftControl, started || has_values_, step);
    fade(*RightControl, started && !ended, step);
}

void UGUI_GameBase::SetValueText(int index, const std::string& str, bool IsScore) {
    // An index outside the values is ignored altogether: it changes neither the score nor
    // has_values_.
    if (index < 0 || index >= static_cast<int>(SetTextName.size())) return;
    if (IsScore) score = str;
    has_values_ = true;
    if (const auto& text = SetTextName[index]) text->text = str;
}

void UGUI_GameBase::ShowChange(int index, const std::string& change, bool gained) {
    if (index < 0 || index >= static_cast<int>(SetTextName.size()) || !SetTextName[index]) return;
    ui::floating_text(*SetTextName[index]->object().parent(), {0, -230}, change,
                      gained ? look::gold : look::bad, 90);
}

void UGUI_GameBase::LeaveRun(bool again) const {
    // A second press while the scene is about to be loaded anew: the record holds each press once.
    if (Scenes::loading()) return;
    log_info(again ? "刷新按钮" : "主界面");
    PlayerDatManager& record = PlayerDatManager::GetInstance();
    // A retry is noted with its time; both ways out then record the end of the run.
    if (again) record.AddRetryGameList(PlayerDatManager::GetTimeStamp());
    record.add_end(score);
    IsMain = !again;
    ResourceManager::GetInstance().LoadSceneAsync(Scenes::active(), false);
}

void UGUI_GameBase::Button_RefreshOnClick() {
    LeaveRun(true);
}

void UGUI_GameBase::Button_SetMainOnClick() {
    LeaveRun(false);
}

void UGUI_GameBase::Button_MusicOnClick() {
    hub::begin_music(need<SoundSource>());
}

// For a game without this music: stops the source, takes its clip, and hides the button that would
// start it again.
void UGUI_GameBase::Close_Button_MusicOnClick() {
    SoundSource& source = need<SoundSource>();
    source.stop();
    source.set_clip(nullptr);
    source.set_enabled(false);
    object().at("RightControl/Button_Music").set_active(false);
}

UGUI_GameBase& add_game_bar() {
    Object& bar = ui::box(ugui_canvas(), "UGUI_GameBase").fill().object();
    bar.set_index_in_parent(0);  // below the start and the result panel
    Object& left = ui::row(bar, "LeftControl", 16).across(ui::Corner::top, look::touch, 28, -24);
    left.need<Stack>().justify = 0;
    left.add<Group>();
    for (const std::string name : values) {
        Object& group = ui::value(left, name, "", "–");
        // on_created looks the labels up by these names, so they must be set before UGUI_GameBase
        // is added below.
        group.at("Caption").set_name("Text_Title");
        group.at("Value").set_name("Text_" + name);
    }
    Object& right =
        ui::row(bar, "RightControl", 20).size(480, look::touch).at(ui::Corner::top_right, {-28, -24});
    right.need<Stack>().justify = 1;
    right.add<Group>();
    hub::add_music(bar);
    // Added before the buttons, because their handlers hold a reference to it.
    UGUI_GameBase& made = bar.add<UGUI_GameBase>();
    ui::icon_button(right, "Button_Music", "music", ui::Style::plain).click([&made] {
        made.Button_MusicOnClick();
    });
    ui::icon_button(right, "Button_Refresh", "retry", ui::Style::plain).click([&made] {
        made.Button_RefreshOnClick();
    });
    ui::icon_button(right, "Button_SetMain", "home", ui::Style::plain).click([&made] {
        made.Button_SetMainOnClick();
    });
    return made;
}

}  // namespace vt
