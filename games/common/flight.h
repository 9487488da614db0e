#pragma once

#include <string_view>

#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"

namespace vt {

/// Lets what a sprite shows in the world fly to a button or a value of the bar, in front of all that is
/// there, with a word below it such as "+3"; the sprite itself hides.
///
///     fly_to(*magnet_button, magnet).then([this] { show_magnets(); });
Tween fly_to(Object& part, Sprite& thing, float seconds = 1, std::string_view words = {});

}  // namespace vt
