/*
 * Wires the start and result panels to the game and drives the settings popup. BtnTutorial,
 * BtnAgain and BtnLeave pass their ending as a function to end_run, which calls it at once or
 * leaves it to a dialog. BtnHome and BtnReStart also serve as callbacks of the two panels, so they
 * can run without the popup having been opened.
 */
#include "games/panel_hosted/barquell/barquell_screen_manager.h"

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "games/panel_hosted/barquell/barquell_entity.h"
#include "games/panel_hosted/barquell/barquell_game_controller.h"
#include "games/panel_hosted/barquell/barquell_sound_manager.h"
#include "hub/panel_hosted/ugui_game_base.h"
#include "hub/play_record.h"
#include "hub/resource_manager.h"

namespace vt::barquell {
namespace {

bool needs_tutorial() {
    return Barquell_Entity::IsItemMagneticAble() != Barquell_Entity::tutorial_done;
}

}  // namespace

void Barquell_ScreenManager::on_started() {
    uGUI_Settlement->MyDelegate.push_back([this] { BtnHome(); });
    uGUI_MainBase->MyDelegate.push_back([this] { BtnReStart(); });
    uGUI_MainBase->object().set_active(true);
}

void Barquell_ScreenManager::show_glow() {
    glow->set_active(Barquell_Entity::first_game() && needs_tutorial());
}

void Barquell_ScreenManager::OpenPopup() {
    log_info("打开设置框");
    Barquell_SoundManager::SystemSound(1);
    SoundSlider->set_value(Barquell_Entity::IsSoundSave());
    tutorial_glow->set_active(needs_tutorial());
    PopupObjs->set_active(true);
    PopupObjs->at("BG").set_active(true);
    Object& box = PopupObjs->at("Inbox");
    // Starts from nothing, so that the tween below has the whole way to grow.
    box.transform().set_local_scale(0);
    scale_to(box, 1, 0.3f).ease(ease::out_back);
}

void Barquell_ScreenManager::ClosePopup() {
    log_info("关闭设置框");
    Barquell_SoundManager::GameSound(10);
    PopupObjs->at("BG").set_active(false);
    // The root stays active until the box has shrunk; switched off earlier, it would hide the
    // closing tween.
    scale_to(PopupObjs->at("Inbox"), 0, 0.25f).ease(ease::in_back).then([this] {
        PopupObjs->set_active(false);
    });
}

void Barquell_ScreenManager::BtnReStart() {
    log_info("刷新游戏");
    if (Barquell_SoundManager* sound = Barquell_SoundManager::Instance()) sound->SwitchMusicCallback();
    ClosePopup();
    game_manager->ReStart();
}

void Barquell_ScreenManager::on_frame() {
    if (!PopupObjs->active()) return;
    // Asked again each frame while the settings are open, since the game can go on to another
    // state beneath them.
    for (const auto& ending : endings) ending->set_interactable(game_manager->may_act());
}

void Barquell_ScreenManager::BtnTutorial() {
    end_run("开始教学", [this] {
        // Read before DoTutorial, so that what is recorded is the score of the run being given up.
        // If DoTutorial refuses, nothing is recorded and the settings stay open.
        const int points = game_manager->points();
        if (!game_manager->DoTutorial()) return;
        if (points > 0) PlayerDatManager::GetInstance().add_end(std::to_string(points));
        ClosePopup();
    });
}

void Barquell_ScreenManager::BtnAgain() {
    end_run("重新开始", [this] { UGUI_GameBase::leave_run(true, std::to_string(game_manager->points())); });
}

void Barquell_ScreenManager::BtnLeave() {
    end_run("回到首页", [this] {
        // A second press during loading would otherwise record the same run twice.
        if (Scenes::loading()) return;
        PlayerDatManager::GetInstance().add_end(std::to_string(game_manager->points()));
        BtnHome();
    });
}

void Barquell_ScreenManager::end_run(const char* how, std::function<void()> end) {
    const int points = game_manager->points();
    // With 0 points there is nothing to lose and the ending runs without a question; with 12, the
    // dialog names the 12 and gets the ending as its action.
    if (points == 0) return end();
    ui::dialog(*PopupObjs->parent(), "这一局就到" + std::to_string(points) + "分为止吗？", how,
               std::move(end), "接着玩");
}

void Barquell_ScreenManager::BtnHome() {
    Barquell_SoundManager::GameSound(14);
    log_info("回到主页");
    UGUI_GameBase::IsMain = true;  // the next start panel waits for the player
    if (!Scenes::loading()) ResourceManager::GetInstance().LoadLocalSceneAsync(false);
}

void Barquell_ScreenManager::GameOver(bool new_flag) {
    Barquell_Entity::count_game();
    uGUI_Settlement->completed(game_manager->CurrentScore);
    Barquell_SoundManager::GameSound(new_flag ? 13 : 11);
    log_info(new_flag ? "新纪录" : "游戏结束");
}

}  // namespace vt::barquell
