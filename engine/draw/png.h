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

/// Red, green and blue in five, six and five bits.
inline std::uint16_t narrowed(const std::uint8_t* color) {
    const auto bits = [](unsigned value, unsigned most) { return (value * most + 127) / 255; };
    return static_cast<std::uint16_t>(bits(color[0], 31) << 11 | bits(color[1], 63) << 5 |
                                      bits(color[2], 31));
}

}  // namespace vt
