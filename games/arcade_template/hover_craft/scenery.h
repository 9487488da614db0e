#pragma once

#include <vector>

#include "games/arcade_template/hover_craft/game_manager.h"

namespace vt::hover_craft {

/// What the path leads past, one after the other. The colours are those of this run.
std::vector<MagluntEnvironment> make_environments(int look);
inline constexpr int scenery_looks = 3;

}  // namespace vt::hover_craft
