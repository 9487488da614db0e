#pragma once

#include <array>

#include "engine/draw/sprite.h"

namespace vt {

/// The icons that frame a game's view with light scenery, from the easiest difficulty to the hardest.
using Rims = std::array<const char*, 3>;

/// Lets the picture fill the camera's view with the frame of that difficulty; the pattern shows in the
/// middle.
void show_rim(Sprite& picture, const Rims& rims, int difficulty);
/// The same with one frame, by its icon.
void show_rim(Sprite& picture, const char* rim);

}  // namespace vt
