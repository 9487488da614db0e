// What stands where on the scene's four screens.
#pragma once

#include "games/brain/game_manager.h"
#include "games/brain/main_menu_manager.h"

namespace vt::brain {

Object& build_main_menu(Object& canvas, BrainGamesMainMenuManager& menu, BrainGamesSoundManager& sounds);
Object& build_task_list(Object& canvas, BrainGamesMainMenuManager& menu, BrainGamesGameManager& manager);
void build_level_list(Object& canvas, BrainGamesGameManager& manager);
void build_question_screen(Object& canvas, BrainGamesGameManager& manager);

/// Answers side by side where the screen is low, crosswise elsewhere; the question as large as the room above
/// them allows.
void fit_question_screen(BrainGamesGameManager& manager);

/// The fields of questions, one for each layout.
void build_fields(Object& fields);

}  // namespace vt::brain
