#pragma once

#include <string_view>

#include "engine/draw/color.h"
#include "engine/scene/object.h"
#include "engine/ui/look.h"

namespace vt {

/// A word that rises and fades in the bar of a canvas over the screen, where it covers nothing of the game.
/// The one before goes.
void say_in_bar(Object& canvas, std::string_view words, Color color = look::gold, float size = 90);

}  // namespace vt
