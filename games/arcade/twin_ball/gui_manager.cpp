/*
 * Carries out what the buttons around a run ask for. Ways out of a run go through one path: a
 * delayed load is started, the end panel closes, and the transition plays over the panel's parent
 * for the same loadDelay. The way to the shop skips this and loads at once.
 */
#include "games/arcade/twin_ball/gui_manager.h"

#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/arcade/twin_ball/effects.h"
#include "games/arcade/twin_ball/progress.h"
#include "games/arcade/twin_ball/scenes.h"
#include "hub/game.h"

namespace vt::twin_ball {

void PR_GUIManager::Button_MusicOnClick() {
    hub::begin_music(*audioSource);
}

void PR_GUIManager::Button_Settlement() {
    if (Settlement->object().active()) return;  // one run, one entry in the record
    close_panel(*end_panel);
    Settlement->ended(PR_SaveLoad::GetActiveLevel());
}

void PR_GUIManager::LoadLevel() {
    leave_for(play_scene);
}
void PR_GUIManager::LoadGameLevelScene() {
    leave_for(level_scene);
}
void PR_GUIManager::RestartLevel() {
    leave_for(Scenes::active());
}
void PR_GUIManager::GoToShopScene() {
    Scenes::load(shop_scene);
    PR_SaveLoad::SaveLastScene("PR_StartMenu");
}

void PR_GUIManager::leave_for(const std::string& scene) {
    run(load(scene));
    close_panel(*end_panel);
    make_transition(*end_panel->parent(), loadDelay);
    hub::play("TwinLeave");
}

// Takes the name by value, since the caller's string may be gone when the wait ends. The wait is
// in real time because game time may stand still.
Sequence PR_GUIManager::load(std::string scene) {
    const bool stood = Time::own_scale() == 0;
    co_await real_seconds(loadDelay);
    if (stood) Time::set_scale(1);  // a pause that began after the press is the host's to end
    Scenes::load(scene);
}

}  // namespace vt::twin_ball
