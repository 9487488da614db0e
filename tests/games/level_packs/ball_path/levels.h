#pragma once

#include <string>
#include <vector>

#include "engine/storage/safe_file.h"
#include "games/level_packs/ball_path/ball_levels.h"
#include "tests/paths.h"

namespace vt::ball_path {

/// The levels of a pack as they are delivered.
inline std::vector<Level> levels_of(const std::string& pack) {
    return read_levels(SafeFile::read(std::string(paths::tests) +
                                      "/../content/ball_path/resources/Levels/BallSlidingHome/" + pack +
                                      ".txt")
                           .value_or(""));
}

}  // namespace vt::ball_path
