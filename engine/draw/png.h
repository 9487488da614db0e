#pragma once

#include <optional>
#include <string_view>

#include "engine/draw/picture.h"

namespace vt {

struct PictureSize {
    int width = 0;
    int height = 0;
};

/// The size of a PNG file's picture, as Pixels::decode reads it: with 8 bits a colour, or a palette without
/// opacity; not interlaced. None when the file is of another kind.
std::optional<PictureSize> png_size(std::string_view file);

}  // namespace vt
