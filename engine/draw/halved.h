#pragma once

#include "engine/draw/gpu_part.h"

namespace vt {

/// Every pixel the mean of four: what a texture shows from afar. The last column or row of an odd size is
/// left out.
void halve(const PixelBytes& from, int wide, int tall, PixelBytes& to);

}  // namespace vt
