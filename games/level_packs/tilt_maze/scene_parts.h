#pragma once

#include "engine/ui/build.h"
#include "games/level_packs/tilt_maze/game_menus.h"

namespace vt::tilt_maze {

/// The component that runs a scene, with the music and the sounds that both scenes have.
FindHoleGameMenus& add_game(const char* name);

/// A star that isn't won yet.
Image& add_star(Object& parent, std::string name, float size, vec2 place);
void light_star(Image& star);

}  // namespace vt::tilt_maze
