/*
 * Reads the delivered level file, found from the folder of the tests, and returns its levels; a
 * file that cannot be read counts as empty text.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/storage/safe_file.h"
#include "games/level_packs/color_sort_puzzle/liquid.h"
#include "tests/paths.h"

namespace vt::color_sort {

/// All levels as they are delivered.
inline std::vector<Tubes> all_levels() {
    return read_levels(SafeFile::read(std::string(paths::tests) +
                                      "/../content/color_sort_puzzle/resources/Levels/ColorSortPuzzle.txt")
                           .value_or(""));
}

}  // namespace vt::color_sort
