/*
 * Keeps the current level in a static, which outlives the scene: each change of level sets it and
 * loads the scene again, where on_started() builds it. Next() stores the key of the level it
 * enters, and ShowLevelHome() reads these keys to close the other fields. build and level_button
 * must be set before either is called.
 */
#include "games/level_packs/colour_sort/level_handler.h"

#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "engine/ui/button.h"

namespace vt::colour_sort {
namespace {

/// Holds 1 once the level, counted from 0, may be chosen.
std::string level_key(int level) {
    return "ColorSortPuzzleLevels" + std::to_string(level);
}

}  // namespace

void ColorSortPuzzleLevelHandler::on_started() {
    Go = build(object(), Levels[currentLevel]);
}

void ColorSortPuzzleLevelHandler::ShowLevelHome() {
    for (int i = 0; i < static_cast<int>(Levels.size()); ++i) {
        const bool unlocked = i == 0 || Preferences::integer(level_key(i)) == 1;
        Button& button = level_button(*Content, i + 1, unlocked).need<Button>();
        button.on_click_do([this, i] { SceletLevel(i); });
        button.set_interactable(unlocked);
        button.need<Group>().opacity = 1;  // a closed one has a look of its own
    }
}

void ColorSortPuzzleLevelHandler::SceletLevel(int i) {
    currentLevel = i;
    Restart();
}

void ColorSortPuzzleLevelHandler::Next() {
    // Of 20 levels the last leads back to the first: (19 + 1) % 20 = 0.
    currentLevel = (currentLevel + 1) % static_cast<int>(Levels.size());
    Preferences::set(level_key(currentLevel), 1);
    Restart();
}

void ColorSortPuzzleLevelHandler::Restart() {
    Scenes::load("ColorSortPuzzle");
}

}  // namespace vt::colour_sort
