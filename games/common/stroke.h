#pragma once

#include "engine/draw/batch.h"

namespace vt {

/// Draws a straight stroke with round ends between two points of the space that `place` leads to.
void draw_stroke(Batch& batch, const mat4& place, vec2 from, vec2 to, float width, const Color& color);

}  // namespace vt
