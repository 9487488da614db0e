// The reader of PNG files gives what was written, and nothing for what is damaged.
#include "engine/draw/png.h"

#include <gtest/gtest.h>

namespace vt {
namespace {

/// Slopes, steps and noise, so that the writer takes every filter.
Pixels picture(int width, int height) {
    Pixels pixels{width, height, {}};
    // The four values are one pixel. The cast keeps the lowest 8 bits, so slopes start again after
    // 255: x = 100 in the first row gives 300, stored as 44.
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (const int value : {x * 3 + y, y / 8 * 40, x * y * 7919 >> 4, x > y ? 255 : x * 5})
                pixels.bytes.push_back(static_cast<std::uint8_t>(value));
    return pixels;
}

TEST(Png, GivesWhatWasWritten) {
    // A single pixel has no neighbours to be predicted from; the others have unequal edges, so
    // that a mix-up of width and height shows.
    for (const auto& [width, height] : {std::pair(1, 1), std::pair(67, 45), std::pair(300, 200)}) {
        const Pixels written = picture(width, height);
        const std::string file = written.encode();
        EXPECT_EQ(png_size(file)->width, width);
        EXPECT_EQ(png_size(file)->height, height);
        EXPECT_EQ(Pixels::decode(file).bytes, written.bytes);
    }
}

TEST(Png, DamagedFilesGiveNothing) {
    const std::string file = picture(67, 45).encode();
    EXPECT_FALSE(png_size("no picture"));
    // Stops short of the full length, so each piece lacks at least its last byte.
    for (std::size_t length = 0; length < file.size(); length += 7)
        EXPECT_TRUE(Pixels::decode(file.substr(0, length)).bytes.empty());
    for (std::size_t place = 0; place < file.size(); ++place) {
        std::string damaged = file;
        // Flips some bits, so the byte surely changes.
        damaged[place] = static_cast<char>(damaged[place] ^ 0x55);
        const Pixels read = Pixels::decode(damaged);
        // A damaged byte may still leave a readable picture. What counts is that size and bytes
        // agree; for nothing at all, 0 * 0 * 4 = 0.
        EXPECT_EQ(read.bytes.size(),
                  static_cast<std::size_t>(read.width) * static_cast<std::size_t>(read.height) * 4);
    }
}

}  // namespace
}  // namespace vt
