#pragma once

#include "engine/scene/object.h"

namespace vt::one_line {

/// Begins another piece of the hub's music.
void begin_music(Object& object);
/// Goes on with the piece of the scene before: levels are short.
void go_on_with_music(Object& object);

}  // namespace vt::one_line
