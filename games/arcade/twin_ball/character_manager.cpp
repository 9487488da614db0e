/*
 * Loads the saved game on creation, then collects the characters' pictures; their names count from
 * 1, so character_1 has index 0.
 */
#include "games/arcade/twin_ball/character_manager.h"

#include "games/arcade/twin_ball/pictures.h"
#include "games/arcade/twin_ball/progress.h"

namespace vt::twin_ball {

void PR_CharacterManager::on_created() {
    PR_SaveLoad::LoadSavedGame();
    for (int i = 1; i <= character_count; ++i)
        characterSprites.push_back(picture("character_" + std::to_string(i)));
}

}  // namespace vt::twin_ball
