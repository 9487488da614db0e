#pragma once

#include "engine/scene/object.h"

namespace vt::flying {

/// The menus, and who shows them: the pause, the settings, the end without fuel and, where Play is to be
/// pressed, the main menu. `level` holds what has to be active from the start.
void add_panels(Object& screen, Object& level, bool with_main_menu);

/// The game's name, on a plate.
Object& add_title(Object& parent);

}  // namespace vt::flying
