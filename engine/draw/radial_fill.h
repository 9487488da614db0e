#pragma once

#include "engine/draw/batch.h"

namespace vt {

/// Draws the part of a picture (null: of a plain rectangle) that a clock's hand has passed: `amount` from 0
/// to 1, from the top on, clockwise.
void draw_radial(Batch& batch, const Picture* picture, const mat4& place, vec2 low, vec2 high, float amount,
                 const Color& tint);

}  // namespace vt
