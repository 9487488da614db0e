// What the player has chosen and reached, and the way from scene to scene. The board is in
// game_manager_board.cpp.
#include "games/level_packs/ball_path/game_manager.h"

#include <algorithm>

#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/level_packs/ball_path/level_loader.h"
#include "games/level_packs/ball_path/screens.h"
#include "games/level_packs/ball_path/sound_manager.h"

namespace vt::ball_path {

void BS_GameManager::on_created() {
    Time::set_frame_rate(60);
    instance = *this;
}

void BS_GameManager::on_started() {
    levelMode = STANDART_MODE;
    currentMode_maxPacks = StandartMode_maxPacks;
    currentMode_maxLevels = StandartMode_maxLevels;
    // Defaults are stored only while the key is missing, so a player who has used up the hints
    // stays at 0 after a restart.
    if (!Preferences::has(BS_Identifiers::hints))
        Preferences::set(BS_Identifiers::hints, BS_Identifiers::first_hints);
    hintCount = Preferences::integer(BS_Identifiers::hints);
    if (!Preferences::has(BS_Identifiers::sound)) Preferences::set(BS_Identifiers::sound, 1);
    const int sound = Preferences::integer(BS_Identifiers::sound);
    // A stored number other than 0 and 1 leaves soundEnabled as it was.
    if (sound == 0 || sound == 1) soundEnabled = sound == 1;
    BS_SoundManager::instance->follow_switch();
}

void BS_GameManager::on_frame() {
    // The manager stays through the scenes in scenes::all and removes itself once another one is
    // active.
    if (std::find(std::begin(scenes::all), std::end(scenes::all), Scenes::active()) == std::end(scenes::all))
        destroy(object());
}

// Mode and limits must change together: the mode begins the storage keys, and the limits tell
// PlayNextLevel() and FinishLevel() where a pack or the mode ends.
void BS_GameManager::LoadStandartModePacks() {
    levelMode = STANDART_MODE;
    currentMode_maxLevels = StandartMode_maxLevels;
    currentMode_maxPacks = StandartMode_maxPacks;
    LoadSelectLevelPackScene();
}

void BS_GameManager::LoadRotationModePacks() {
    levelMode = ROTATION_MODE;
    currentMode_maxLevels = RotationMode_maxLevels;
    currentMode_maxPacks = RotationMode_maxPacks;
    LoadSelectLevelPackScene();
}

void BS_GameManager::LoadSelectLevelPackScene() {
    Scenes::load(scenes::packs);
}
void BS_GameManager::LoadSelectLevelScene() {
    Scenes::load(scenes::levels);
}
void BS_GameManager::LoadHomeScene() {
    Scenes::load(scenes::home);
}
void BS_GameManager::RestartLevel() {
    Scenes::reload();
}

void BS_GameManager::PlayNextLevel() {
    // After level 40 of a standard pack comes the choice of packs, not the first level of the next
    // pack.
    if (currentLevel + 1 > currentMode_maxLevels) return LoadSelectLevelPackScene();
    ++currentLevel;
    BS_LoadLevelTemplates::LevelName = level_key(currentLevel);
    Scenes::load(scenes::play);
}

std::string BS_GameManager::pack_key(int pack) {
    return levelMode + "_level_pack_" + std::to_string(pack);
}
// Mode LP, pack 1 and level 7 give LP1_level-7. Progress is stored under such keys, so with
// another form it would no longer be found.
std::string BS_GameManager::level_key(int level) {
    return levelMode + std::to_string(currentPack) + "_level-" + std::to_string(level);
}

void BS_GameManager::FinishLevel() {
    const std::string level_stars = level_key(currentLevel) + "stars";
    const std::string pack_stars = pack_key(currentPack) + "stars";
    const int best = Preferences::integer(level_stars);
    // Only a better result counts, and the pack gains just the difference: 3 stars after a best of
    // 1 add 2. Replays thus never count a star twice.
    if (stars > best) {
        Preferences::set(level_stars, stars);
        Preferences::set(pack_stars, Preferences::integer(pack_stars) + stars - best);
    }
    // The next level opens even without a star. The last level instead marks the pack completed
    // and opens the next pack, if the mode has one.
    if (currentLevel + 1 <= currentMode_maxLevels) return Preferences::set(level_key(currentLevel + 1), 1);
    Preferences::set(pack_key(currentPack) + "completed", 1);
    if (currentPack + 1 <= currentMode_maxPacks) Preferences::set(pack_key(currentPack + 1), 1);
}

}  // namespace vt::ball_path
