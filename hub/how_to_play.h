#pragma once

#include <string>
#include <string_view>

#include "engine/scene/object.h"

namespace vt {

/// What to do in a game: one line, and the icon before it.
struct HowToPlay {
    std::string picture;
    std::string line;
};

/// That of a scene or an option file, out of the games' how_to_play.txt; empty where none names it.
HowToPlay how_to_play(std::string_view name);

/// Says it on a start panel. `row` is the panel's empty row for it; without a line it is hidden.
void show_how_to_play(Object& row, std::string_view name);

}  // namespace vt
