#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/draw/batch.h"
#include "engine/scene/object.h"

namespace vt {

/// Where an object is seen, in pixels from the lower left corner; none when no camera shows it.
std::optional<ScreenRect> screen_place(const Object& object);

/// What can be pressed and is on the screen, in the order of its making.
std::vector<Object*> things_to_press();

/// The text that an object shows, or an empty one.
std::string shown_text(const Object& object);

}  // namespace vt
