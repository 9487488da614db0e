/*
 * Shrinks pixels of four bytes to half the width and height by averaging blocks of two by two,
 * channel by channel and rounded; opacity gives no weight, which suits colours already multiplied
 * with it.
 */
#include "engine/draw/halved.h"

#include <algorithm>

namespace vt {

void halve(const PixelBytes& from, int wide, int tall, PixelBytes& to) {
    // Where it is only one pixel wide or high, that counts twice.
    const std::size_t right = wide > 1 ? 4 : 0;
    // For 1 by 4 pixels `right` is 0 and `down` is 4, so both results count their upper and their
    // lower pixel twice.
    const std::size_t down = tall > 1 ? static_cast<std::size_t>(wide) * 4 : 0;
    const int columns = std::max(wide / 2, 1), rows = std::max(tall / 2, 1);
    to.resize(static_cast<std::size_t>(columns) * static_cast<std::size_t>(rows) * 4);
    std::uint8_t* out = to.data();
    for (int y = 0; y < rows; ++y) {
        const std::uint8_t* in = from.data() + static_cast<std::size_t>(y) * 2 * down;
        for (int x = 0; x < columns; ++x, in += 8)
            for (int c = 0; c < 4; ++c) {
                const std::uint8_t* at = in + c;
                *out++ = static_cast<std::uint8_t>((at[0] + at[right] + at[down] + at[down + right] + 2) / 4);
            }
    }
}

}  // namespace vt
