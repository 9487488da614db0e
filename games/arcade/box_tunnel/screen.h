#pragma once

#include "games/arcade/box_tunnel/game_manager.h"
#include "games/arcade/box_tunnel/style.h"

namespace vt::box_tunnel {

/// All that lies over the tunnel: numbers, texts, panels and flashes.
void make_screen(zr_GameManager& game, zr_Stylish& style);

}  // namespace vt::box_tunnel
