/*
 * Joins the start panel, the game, its settings and the result panel into one round. The start
 * panel's delegate restarts the game; GameOver counts it, hides the game's canvas and hands the
 * score to the result panel, whose delegate leads home. The references to panels, popup and
 * controller must be set before on_started and the first frame.
 */
#include "games/panel_hosted/sliding_bars/screen_manager.h"

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "games/panel_hosted/sliding_bars/entity.h"
#include "games/panel_hosted/sliding_bars/game_controller.h"
#include "games/panel_hosted/sliding_bars/sound_manager.h"
#include "hub/chrome/ugui_game_base.h"

namespace vt::sliding_bars {

void Barquell_ScreenManager::on_started() {
    uGUI_Settlement->MyDelegate += [this] { BtnHome(); };
    uGUI_MainBase->MyDelegate += [this] { BtnReStart(); };
    uGUI_MainBase->object().set_active(true);
}

void Barquell_ScreenManager::OpenPopup() {
    log_info("打开设置框");
    Barquell_SoundManager::SystemSound(1);
    SoundSlider->set_value(Barquell_Entity::IsSoundSave());
    PopupObjs->set_active(true);
    PopupObjs->at("BG").set_active(true);
    Object& box = PopupObjs->at("Inbox");
    box.transform().set_local_scale(0);
    scale_to(box, 1, 0.3f).ease(ease::out_back);
}

void Barquell_ScreenManager::ClosePopup() {
    log_info("关闭设置框");
    Barquell_SoundManager::GameSound(10);
    // The veil goes at once, so it no longer holds back presses while the box shrinks; the popup
    // itself is switched off only after the tween, or the shrinking wouldn't be seen.
    PopupObjs->at("BG").set_active(false);
    scale_to(PopupObjs->at("Inbox"), 0, 0.25f).ease(ease::in_back).then([this] {
        PopupObjs->set_active(false);
    });
}

void Barquell_ScreenManager::BtnReStart() {
    log_info("刷新游戏");
    if (Barquell_SoundManager* sound = Barquell_SoundManager::Instance()) sound->SwitchMusicCallback();
    // Also runs when the start panel begins a game and the settings may never have been open.
    ClosePopup();
    game_manager->ReStart();
}

void Barquell_ScreenManager::on_frame() {
    if (PopupObjs->active()) tutorial->set_interactable(game_manager->may_act());
}

void Barquell_ScreenManager::BtnTutorial() {
    // When the controller refuses the tutorial, the settings stay open.
    if (game_manager->DoTutorial()) ClosePopup();
}

void Barquell_ScreenManager::BtnHome() {
    Barquell_SoundManager::GameSound(14);
    log_info("回到主页");
    UGUI_GameBase::IsMain = true;  // the next start panel waits for the player
}

void Barquell_ScreenManager::GameOver(bool new_flag) {
    Barquell_Entity::count_game();
    game_manager->canvas->set_active(false);
    uGUI_Settlement->passed(game_manager->CurrentScore);
    Barquell_SoundManager::GameSound(new_flag ? 13 : 11);
    log_info(new_flag ? "新纪录" : "游戏结束");
}

}  // namespace vt::sliding_bars
