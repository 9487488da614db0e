#pragma once

#include "hub/chrome/ugui_settlement.h"

namespace vt::drift_car {

constexpr const char* scene_name = "Cindral";

/// All panels of the game on one canvas, and the pad that steers below them.
void build_screen(UGUI_Settlement& settlement);

}  // namespace vt::drift_car
