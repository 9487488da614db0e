#pragma once

#include "games/panel_hosted/merrypuzzle/merrypuzzle_manager.h"

namespace vt::merrypuzzle {

/// The picture of that skin, cut into tiles with round corners and a light edge.
Skins load_skin(int skin);

}  // namespace vt::merrypuzzle
