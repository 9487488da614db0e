#pragma once

#include "games/chrome_hosted/helicopter/ui_manager.h"

namespace vt::helicopter {

/// Builds the hangar's screen, and tells the manager of its parts.
void make_hangar(Object& landscape, Helicopter_UIManager& manager);

}  // namespace vt::helicopter
