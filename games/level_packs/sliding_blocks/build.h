// The parts of the puzzle's scene, each built below a canvas.
#pragma once

#include "games/level_packs/framework/build.h"
#include "games/level_packs/sliding_blocks/popups.h"
#include "games/level_packs/sliding_blocks/screens.h"

namespace vt::sliding_blocks {

/// Lets a button be heard as the player's switches say.
Button& heard(Button& button);

ShuntboxMainScreen& build_home(Object& canvas);
ShuntboxBundleScreen& build_bundles(Object& canvas);
/// The view of a pack in the list, with a ground of that style.
Object& make_pack_item(Object& parent, ui::Style style);
ShuntboxLevelListScreen& build_levels(Object& canvas);
ShuntboxGameScreen& build_game(Object& canvas);

void build_popups(Object& canvas, level_packs::ShuntboxPopupManager& popups,
                  ShuntboxCoinAnimationController& coins);

}  // namespace vt::sliding_blocks
