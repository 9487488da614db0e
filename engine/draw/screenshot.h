#pragma once

#include <functional>

#include "engine/draw/picture.h"

namespace vt {

/// Hands over the next frame's picture when it is drawn.
void take_screenshot(std::function<void(Pixels)> receive);
/// The same without the canvases on the screen: the picture of a moment in a game, with the moving pattern.
void take_world_picture(std::function<void(Pixels)> receive);

}  // namespace vt
