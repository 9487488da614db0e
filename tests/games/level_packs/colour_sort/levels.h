/*
 * Reads this pack's delivered level file, found from the folder of the tests, and returns its
 * levels; an unreadable file counts as empty text.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/storage/safe_file.h"
#include "games/level_packs/colour_sort/liquid.h"
#include "tests/paths.h"

namespace vt::colour_sort {

/// All levels as they are delivered.
inline std::vector<Tubes> all_levels() {
    return read_levels(SafeFile::read(std::string(paths::tests) +
                                      "/../content/colour_sort/resources/Levels/ColorSortPuzzle.txt")
                           .value_or(""));
}

}  // namespace vt::colour_sort
