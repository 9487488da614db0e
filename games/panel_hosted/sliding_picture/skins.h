#pragma once

#include "games/panel_hosted/sliding_picture/manager.h"

namespace vt::sliding_picture {

/// The picture of that skin, cut into tiles with round corners and a light edge.
Skins load_skin(int skin);

}  // namespace vt::sliding_picture
