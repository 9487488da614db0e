#pragma once

#include "engine/scene/object.h"

namespace vt::flying {

/// The menus, and who shows them: the main one, the pause, the settings and the end without fuel. `level`
/// holds what has to be active from the start, and its UIEventsPublisher.
void add_panels(Object& screen, Object& level);

/// The game's name, on a plate.
Object& add_title(Object& parent);

}  // namespace vt::flying
