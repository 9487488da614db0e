#pragma once

#include "engine/scene/object.h"

namespace vt {

/// The canvas of the start panel, the bar and the result panel: over the game, one a scene.
Object& ugui_canvas();

}  // namespace vt
