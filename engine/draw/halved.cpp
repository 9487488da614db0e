#include "engine/draw/halved.h"

#include <algorithm>
#include <cstring>

namespace vt {
namespace {

// Green in the upper half, red and blue in the lower: each has room for the sum of four.
constexpr std::uint32_t apart = 0x07E0F81F;
constexpr std::uint32_t half_of_each = 2 << 21 | 2 << 11 | 2;

std::uint32_t spread(std::uint32_t color) {
    return (color | color << 16) & apart;
}

/// A row of a picture or, where that is only one pixel wide or high, the same pixel again.
struct Step {
    std::size_t right, down;
};
Step step_of(int wide, int tall, std::size_t pixel) {
    return {wide > 1 ? pixel : 0, tall > 1 ? static_cast<std::size_t>(wide) * pixel : 0};
}

}  // namespace

void halve(const PixelBytes& from, int wide, int tall, PixelBytes& to) {
    const auto [right, down] = step_of(wide, tall, 4);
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

void halve_flat(const PixelBytes& from, int wide, int tall, PixelBytes& to) {
    const auto [right, down] = step_of(wide, tall, 2);
    const int columns = std::max(wide / 2, 1), rows = std::max(tall / 2, 1);
    to.resize(static_cast<std::size_t>(columns) * static_cast<std::size_t>(rows) * 2);
    std::uint8_t* out = to.data();
    const auto color = [](const std::uint8_t* at) {
        std::uint16_t bits = 0;
        std::memcpy(&bits, at, 2);
        return spread(bits);
    };
    for (int y = 0; y < rows; ++y) {
        const std::uint8_t* in = from.data() + static_cast<std::size_t>(y) * 2 * down;
        for (int x = 0; x < columns; ++x, in += 4, out += 2) {
            const std::uint32_t sum =
                color(in) + color(in + right) + color(in + down) + color(in + down + right) + half_of_each;
            const std::uint32_t mean = sum >> 2 & apart;
            const auto narrow = static_cast<std::uint16_t>(mean | mean >> 16);
            std::memcpy(out, &narrow, 2);
        }
    }
}

}  // namespace vt
