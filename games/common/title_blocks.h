#pragma once

#include <string_view>

#include "engine/ui/build.h"

namespace vt {

/// A game's name over the moving pattern: each letter stands on a block of its own, in three colours by
/// turns. The box around its middle that holds them has no size.
ui::Made<Rect> add_title_blocks(Object& parent, std::string_view words);
/// The blocks fall into their places, one after the other.
void drop_in(Object& title_blocks);

}  // namespace vt
