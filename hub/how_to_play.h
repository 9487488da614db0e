#pragma once

#include <string>

#include "engine/scene/object.h"

namespace vt {

/// Says on a start panel what to do: one line and, where there is one, a small picture from the icons before
/// it. `row` is the panel's empty row for it; without a line it is hidden.
void show_how_to_play(Object& row, const std::string& line, const std::string& picture);

}  // namespace vt
