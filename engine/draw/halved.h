#pragma once

#include "engine/draw/pixel_memory.h"

namespace vt {

/// Every pixel the mean of four: what a texture shows from afar. With four bytes a pixel, or with two of
/// flat colours. The last column or row of an odd size is left out.
void halve(const PixelBytes& from, int wide, int tall, PixelBytes& to);
void halve_flat(const PixelBytes& from, int wide, int tall, PixelBytes& to);

}  // namespace vt
