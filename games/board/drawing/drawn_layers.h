#pragma once

#include "engine/scene/layers.h"

namespace vt::drawing {

/// The layer of all that lies on the sheet, and of the cursor over it; each has its camera.
inline constexpr int drawn_layer = layers::first_free;
inline constexpr int cursor_layer = layers::first_free + 1;

/// The sorting layer of the pictures' lines, over all that is drawn.
inline constexpr int outline_layer = 1;

/// Half of the height that the sheet shows when it is seen whole, in units.
inline constexpr float sheet_half = 5;

}  // namespace vt::drawing
