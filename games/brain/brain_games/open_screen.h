#pragma once

#include "engine/scene/object.h"

namespace vt::brain_games {

/// Shows a screen. It takes no press before it stands: a second tap was meant for the one before it.
void open_screen(Object& screen);

}  // namespace vt::brain_games
