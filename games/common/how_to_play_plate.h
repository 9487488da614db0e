#pragma once

#include "engine/ui/build.h"

namespace vt {

/// A plate over the moving pattern that says what to do in a game: its line in how_to_play.txt, after the
/// picture.
ui::Made<RoundBox> add_how_to_play(Object& parent, std::string_view game);

}  // namespace vt
