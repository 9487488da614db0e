#pragma once

namespace vt::penguin {

/// One of a world's pieces of music, drawn anew for each scene, which plays once.
void add_level_music(int world);

}  // namespace vt::penguin
