/*
 * Dresses a level's button from the saved progress, with the object's name as the level's number:
 * "levelUnlock" decides whether it opens, and the level's own key how many stars are lit.
 */
#include "games/level_packs/tilt_maze/level_buttons.h"

#include <algorithm>

#include "engine/storage/preferences.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "games/level_packs/tilt_maze/scene_parts.h"
#include "hub/game.h"

namespace vt::tilt_maze {

void FindHoleUnlockLevel::on_created() {
    Label& text = object().at("Text").need<Label>();
    text.set_text(object().name());
    // The minimum of 1 keeps the first level open when nothing is saved. The name must begin with
    // a number, or stoi throws.
    const bool locked = std::stoi(object().name()) > std::max(Preferences::integer("levelUnlock"), 1);
    if (locked) {
        for (const char* part : {"Text", "Maze", "star1", "star2", "star3"})
            object().at(part).set_active(false);
        return;
    }
    object().at("Lock").set_active(false);
    text.object().set_active(true);
    object().at("Medal").need<Image>().picture = hub::picture("tilt_maze", "level_open");
    need<Button>().set_enabled(true);
}

void FindHoleLevelSelectButtonStars::on_started() {
    // Clamped because there are only three stars to index.
    const int won = std::clamp(Preferences::integer("level" + object().name() + "Stars"), 0, 3);
    for (int i = 0; i < won; ++i) light_star(*stars[i]);
}

}  // namespace vt::tilt_maze
