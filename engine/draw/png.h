#pragma once

#include <optional>
#include <string_view>

#include "engine/draw/picture.h"

namespace vt {

struct PictureSize {
    int width = 0;
    int height = 0;
};

/// Reads the usual kinds of PNG files, several times as fast as a general reader: 8 bits a colour, or a
/// palette; not interlaced.
struct Png {
    /// None when the file is of another kind.
    static std::optional<PictureSize> size(std::string_view file);
    /// Empty when the file is of another kind, or damaged.
    static Pixels decode(std::string_view file);
    /// The same with its palette. Both sides have to be even.
    static Pixels decode_by_palette(std::string_view file);
};

/// Red, green and blue in five, six and five bits.
inline std::uint16_t narrowed(const std::uint8_t* color) {
    const auto bits = [](unsigned value, unsigned most) { return (value * most + 127) / 255; };
    return static_cast<std::uint16_t>(bits(color[0], 31) << 11 | bits(color[1], 63) << 5 |
                                      bits(color[2], 31));
}

}  // namespace vt
