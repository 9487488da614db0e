#pragma once

#include <vector>

#include "tools/content/pictures/canvas.h"

namespace content {

/// Fills the canvas with a disc of spiral arms on a plain field: as many arms as colours, equally wide,
/// turned evenly about the middle. `pitch` is the way from one arm to the next along a ray, in pixels.
void draw_spiral(Canvas& canvas, const Ink& field, const std::vector<Ink>& arms, double pitch);

}  // namespace content
