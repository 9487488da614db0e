/*
 * Swaps one screen for another behind an overlay. Load notes the name and sets two delays: the old
 * screens go after 0.2 seconds and the new one is made after 0.4, from whatever name is noted by
 * then. A further request in between therefore changes only the target, not the timing.
 */
#include "games/action/duel/loading.h"

#include "engine/scene/scenes.h"
#include "games/action/duel/settings.h"
#include "games/action/duel/startable.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

// Both the object names to remove and, behind "Duelmark", the template names to make; a screen
// that isn't listed is neither removed nor made.
constexpr const char* screens[] = {"Menu", "Gameplay", "CharacterSelect", "Tutorial"};

}  // namespace

void DuelmarkPlayerLoadingManager::Load(const std::string& sceneName) {
    if (sceneName == "Menu") Button_MusicOnClick();
    overlay->set_switch("Loading", true);
    levelName = sceneName;
    DuelmarkPlayerMenuSettings::Instance()->levelName = sceneName;
    // The screen that is on its way is the one asked for last, and nothing may remove it.
    if (is_pending("SpawnScene")) return;
    delay("DestroyAllScenes", 0.2f, [this] { DestroyAllScenes(); });
    delay("SpawnScene", 0.4f, [this] { SpawnScene(); });
}

void DuelmarkPlayerLoadingManager::DestroyAllScenes() {
    for (const char* name : screens)
        if (Object* screen = find_object(name)) destroy(*screen);
}

void DuelmarkPlayerLoadingManager::SpawnScene() {
    for (const char* name : screens) {
        if (levelName != name) continue;
        Object& screen = *Templates::make("Duelmark" + levelName);
        screen.set_name(levelName);
        if (levelName == "Gameplay") gameplayScene = screen;
        // Started last, when the screen already has its name and gameplayScene is set.
        screen.need<DuelmarkPlayerScriptStart>().StartGame();
        break;
    }
    ActivateScene();
}

void DuelmarkPlayerLoadingManager::ActivateScene() {
    overlay->set_switch("Loading", false);
    overlay->trigger("LoadEnded");
}

void DuelmarkPlayerLoadingManager::Button_MusicOnClick() {
    hub::begin_music(*audioSource);
}

}  // namespace vt::duel
