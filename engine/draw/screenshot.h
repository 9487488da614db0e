#pragma once

#include <functional>

#include "engine/draw/picture.h"

namespace vt {

/// Hands over the next frame's picture when it is drawn.
void take_screenshot(std::function<void(Pixels)> receive);

}  // namespace vt
