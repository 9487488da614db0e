/*
 * Keeps the player's progress in the preferences and moves between levels by loading the scene
 * again. currentLevel and keeps_music are static, so they carry the choice through the load, after
 * which on_started builds that level. Next also opens the level it leads to.
 */
#include "games/level_packs/color_sort_puzzle/color_sort_puzzle_level_handler.h"

#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "engine/ui/button.h"

namespace vt::color_sort {

std::string ColorSortPuzzleLevelHandler::level_key(int level) {
    return "ColorSortPuzzleLevels" + std::to_string(level);
}

bool ColorSortPuzzleLevelHandler::is_won(int level) const {
    // A level is won once the next one is open. With ten levels, level 9 looks at key 0, which
    // Next writes when it wraps around; is_unlocked never reads that key, as level 0 is open
    // anyway.
    return Preferences::integer(level_key((level + 1) % static_cast<int>(Levels.size()))) == 1;
}

bool ColorSortPuzzleLevelHandler::is_unlocked(int level) const {
    return level == 0 || Preferences::integer(level_key(level)) == 1;
}

void ColorSortPuzzleLevelHandler::on_started() {
    Go = build(Levels[currentLevel]);
}

void ColorSortPuzzleLevelHandler::ShowLevelHome() {
    for (int i = 0; i < static_cast<int>(Levels.size()); ++i) {
        const bool unlocked = is_unlocked(i);
        Button& button = level_button(*Content, i, unlocked, is_won(i)).need<Button>();
        // The index is captured by value, because the loop goes on before the click comes.
        button.on_click_do([this, i] { SceletLevel(i); });
        button.set_interactable(unlocked);
        button.need<Group>().opacity = 1;  // a closed one has a look of its own
    }
}

void ColorSortPuzzleLevelHandler::SceletLevel(int i) {
    currentLevel = i;
    load();
}

void ColorSortPuzzleLevelHandler::Next() {
    currentLevel = (currentLevel + 1) % static_cast<int>(Levels.size());
    Preferences::set(level_key(currentLevel), 1);
    load();
}

void ColorSortPuzzleLevelHandler::Restart() {
    load();
}

void ColorSortPuzzleLevelHandler::load() {
    // Has to be set before the load, since the new scene's manager reads it when it starts.
    keeps_music = true;
    Scenes::load("ColorSortPuzzle");
}

}  // namespace vt::color_sort
