#pragma once

#include "engine/draw/color.h"

namespace vt::flying {

/// The line around what must be told from the moving pattern, and the light parts within it.
inline constexpr Color line_colour = Color::hex(0x1a2038);
inline constexpr Color pale = Color::hex(0xfff6e2);

}  // namespace vt::flying
