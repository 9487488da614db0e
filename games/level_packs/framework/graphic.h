#pragma once

#include "engine/ui/part.h"

namespace vt::level_packs {

/// The first part of an object that has a colour; null when there is none.
UiPart* graphic_of(Object& object);
/// The colour of an image, a text, a box or a line; white for any other part.
Color color_of(const UiPart& graphic);
void set_color_of(UiPart& graphic, const Color& color);

}  // namespace vt::level_packs
