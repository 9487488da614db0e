#pragma once

#include <string>
#include <vector>

#include "engine/draw/picture.h"

namespace vt {

class Program;

/// The next frame; no time passes in it.
Pixels take_picture(Program& program);

/// Pictures of one size in rows on one sheet, so that a motion can be judged at a glance. Large ones are
/// shrunk.
Pixels contact_sheet(std::vector<Pixels> pictures);

/// Writes a PNG file, and the folders above it that are missing. Throws when that fails.
void save_picture(const Pixels& picture, const std::string& path);

/// How much of the moving pattern shows, from 0 to 1: what lies over it takes its part, and what tints it or
/// lets it shine through takes some. 0 without a pattern that moves.
double pattern_in_view(Program& program);

}  // namespace vt
