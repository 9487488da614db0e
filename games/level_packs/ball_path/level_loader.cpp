/*
 * Finds a level by its name, builds it and hands it to the manager. The name must be in LevelName
 * before the scene is made, since on_created reads it; on_started and on_frame then pass control
 * to the manager.
 */
#include "games/level_packs/ball_path/level_loader.h"

#include <algorithm>

#include "engine/assets/resources.h"
#include "engine/platform/log.h"
#include "games/level_packs/ball_path/game_manager.h"
#include "games/level_packs/framework/level_text.h"

namespace vt::ball_path {

std::optional<Level> load_level(const std::string& name) try {
    // LP2_level-17 is looked for in the text of LP2; a name without an underscore is its own pack.
    const std::string pack = name.substr(0, name.find('_'));
    const auto text = Resources::text("Levels/BallSlidingHome/" + pack);
    const auto LevelTemplates = read_levels(text.value_or(std::string()));
    const auto level = std::find_if(LevelTemplates.begin(), LevelTemplates.end(),
                                    [&](const Level& each) { return each.name == name; });
    if (level != LevelTemplates.end()) return *level;
    log_error("there is no level \"" + name + "\"");
    return {};
} catch (const level_packs::LevelTextError& fault) {
    log_error("level \"" + name + "\": " + fault.what());
    return {};
}

void BS_LoadLevelTemplates::on_created() {
    const auto level = load_level(LevelName);
    if (!level) {
        // When the level can't be had, the reason is already logged and the scene still gets its
        // tray.
        build_tray(Object::make("Board"));
        return;
    }
    build_level(*level);
    log_info(LevelName + "       加载成功");
}

void BS_LevelLoader::on_started() {
    BS_GameManager::instance->LoadLevel();
}

void BS_LevelLoader::on_frame() {
    BS_GameManager::instance->UpdateLevel();
}

}  // namespace vt::ball_path
