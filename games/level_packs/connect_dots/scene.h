#pragma once

#include "games/level_packs/connect_dots/game_manager.h"
#include "games/level_packs/connect_dots/level_complete_popup.h"
#include "games/level_packs/connect_dots/screens.h"
#include "games/level_packs/framework/build.h"

/// The parts of the scene, each built below a canvas.
namespace vt::connect_dots {

/// Lets a button be heard as the player's switches say.
Button& heard(Button& button);
/// As many as the largest level has lines, in three steps of brightness.
const std::vector<Color>& line_colors();

LinePuzzleGame_MainScreen& build_home(Object& canvas);
LinePuzzleGame_BundleScreen& build_bundles(Object& canvas);
LinePuzzleGame_LevelListScreen& build_levels(Object& canvas);
/// The board with its controls, tied to the manager.
level_packs::LinePuzzleGame_Screen& build_game(Object& canvas, LinePuzzleGame_GameManager& game);
void build_popups(Object& canvas, level_packs::LinePuzzleGame_PopupManager& popups);

}  // namespace vt::connect_dots
