#pragma once

#include <optional>
#include <string>

#include "engine/draw/batch.h"
#include "engine/scene/object.h"

namespace vt {

/// Where an object is seen, in pixels from the lower left corner; none when no camera shows it.
std::optional<ScreenRect> screen_place(const Object& object);

/// The text that an object shows, or an empty one.
std::string shown_text(const Object& object);

}  // namespace vt
