/*
 * Switches the selection scene between the list of worlds and the levels of one. The screens are
 * built beforehand; the methods here find their parts by name or position, fill them from
 * OneLine_PlayerData and show or hide them. Pressing a world leads through EnableStageScreen() to
 * LevelScreenReader(), pressing a level leads to LoadLevel(). The choice reaches the game scene
 * through the static worldSelected and levelSelected of OneLine_LevelData.
 */
#include "games/level_packs/one_stroke/ui_controller.h"

#include "engine/platform/log.h"
#include "engine/ui/build.h"
#include "games/level_packs/one_stroke/picture.h"
#include "games/level_packs/one_stroke/player_data.h"
#include "hub/game.h"
#include "hub/resource_manager.h"

namespace vt::one_stroke {
namespace {

constexpr int open_ahead = 3;  // levels beyond the highest one crossed

/// What is locked stays readable over the moving pattern.
void set_open(const Object& tile, bool open) {
    tile.need<Button>().set_interactable(open);
    tile.need<Group>().opacity = open ? 1 : 0.8f;
}

}  // namespace

void OneLine_UIController::on_started() {
    hub::add_music(object(), hub::random_music());
    EnableWorldScreen();
}

void OneLine_UIController::EnableWorldScreen() {
    // Totals and locks are brought up to date before the screen opens, so old values are not seen
    // on it.
    PrepareWorldScreen();
    levelScreen->set_active(false);
    ui::open_screen(*worldScene);
}

void OneLine_UIController::PrepareWorldScreen() {
    worldScene->at("Title/Total").need<Label>().text =
        std::to_string(OneLine_PlayerData::instance->GetTotalLevelCrossed()) + " / " +
        std::to_string(totalLevel);
    // The sign at the end is left out: 13 children mean 12 worlds.
    const int worlds = packagesContent->child_count() - 1;
    for (int world = 1; world <= worlds; ++world) UpdateWorld(packagesContent->child(world - 1), world);
}

void OneLine_UIController::UpdateWorld(Object& entry, int index) {
    log_info(std::to_string(index));
    const OneLine_PlayerData& player = *OneLine_PlayerData::instance;
    const bool open = !player.locked(index);
    const Object& button = entry.at("Button");
    entry.at("PackageName").need<Label>().text = OneLine_LevelData::name(index);
    set_open(entry, open);
    button.at("Star").set_active(open);
    button.at("ProgressText").set_active(open);
    button.at("Locked").set_active(!open);
    button.at("ProgressText").need<Label>().text =
        std::to_string(player.LevelCrossedForOneWorld(index)) + " / " + std::to_string(totalLevelInWorld);
}

void OneLine_UIController::EnableStageScreen(int indexWorld) {
    // A locked world leaves the selected world and both screens as they are.
    if (OneLine_PlayerData::instance->locked(indexWorld)) return;
    OneLine_LevelData::worldSelected = indexWorld;
    LevelScreenReader(indexWorld);
    worldScene->set_active(false);
    ui::open_screen(*levelScreen);
}

void OneLine_UIController::LevelScreenReader(int indexWorld) {
    const OneLine_PlayerData& player = *OneLine_PlayerData::instance;
    // The plate with the title is the second child, after the back button; a part built before it
    // would shift this index.
    const Object& head = levelScreen->child(1);
    head.at("title").need<Label>().text = OneLine_LevelData::name(indexWorld);
    head.at("Score").need<Label>().text =
        std::to_string(player.LevelCrossedForOneWorld(indexWorld)) + "/" + std::to_string(totalLevelInWorld);
    // With nothing crossed the highest level counts as 1, so levels 1 to 4 are open. With 10 as
    // the highest, all up to 13 are open, even those skipped on the way.
    const int last_open = player.GetLargestLevel(indexWorld) + open_ahead;
    for (int level = 1; level <= totalLevelInWorld; ++level) {
        Object& button = levelsContent->child(level - 1);
        const bool is_open = level <= last_open;
        const bool crossed = is_open && player.IsLevelCrossed(indexWorld, level);
        set_open(button, is_open);
        button.at("Locked").set_active(!is_open);
        button.at("Unlocked").set_active(is_open);
        button.at("Unlocked/Star1").set_active(crossed);
        button.at("Unlocked/Star2").set_active(!crossed);
        // The lamp also shows on locked levels and goes once the level is crossed, since the hints
        // are given for the first win only.
        const bool brings_hints = !crossed && OneLine_LevelData::isLevelIsHintLevel(indexWorld, level);
        button.at("Hint").set_active(brings_hints);
        button.at("Unlocked/Star2/Star").set_active(!brings_hints);  // the lamp takes its place
        const char* star = crossed ? "Unlocked/Star1/Figure" : "Unlocked/Star2/Figure";
        // A locked tile hides both pictures, so its figure is not loaded.
        if (is_open) button.at(star).need<FigurePicture>().show(indexWorld, level);
    }
}

void OneLine_UIController::LoadLevel(int levelSelected) {
    // Set before the scene is loaded, because the game scene reads it when it starts.
    OneLine_LevelData::levelSelected = levelSelected;
    ResourceManager::GetInstance().LoadSceneAsync("OneLineGame", false);
}

}  // namespace vt::one_stroke
