// What games rely on in the built content: the patterns that the user trains with, the picture sets
// and the sounds.

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <functional>
#include <numeric>
#include <set>

#include "engine/assets/archive.h"
#include "engine/draw/picture.h"
#include "engine/sound/sound_clip.h"
#include "hub/game_const.h"
#include "tests/paths.h"

namespace vt {
namespace {

using Pixel = std::array<std::uint8_t, 4>;

Pixel pixel(const Pixels& pixels, int x, int y) {
    Pixel value;
    // Coordinates past the right or lower edge wrap around, as in a tiled picture: column 520 of
    // 512 is column 8. Negative ones are not provided for. Each pixel takes four bytes.
    const auto start = static_cast<std::size_t>(y % pixels.height * pixels.width + x % pixels.width) * 4;
    std::copy_n(pixels.bytes.begin() + static_cast<std::ptrdiff_t>(start), 4, value.begin());
    return value;
}

std::shared_ptr<Archive> bundle(const std::string& path) {
    return Archive::open(std::filesystem::path(paths::assets) / "streaming" / path);
}

Pixels pattern(const std::string& name) {
    const auto archive = bundle("backgroundtextures/" + name);
    const auto file = archive ? archive->read(name, AssetKind::picture) : std::nullopt;
    // A missing archive or file gives an empty picture, so the size check of the calling test
    // fails under the name of the pattern.
    return file ? Pixels::decode(*file) : Pixels();
}

std::vector<std::string> plain_patterns() {
    std::vector<std::string> names;
    for (const std::string& name : GameConst::RasterNameList())
        if (!name.starts_with("blockette_")) names.push_back(name);
    return names;
}

TEST(Patterns, TilesHaveNoSeamAndPureColours) {
    for (const std::string& name : plain_patterns()) {
        // Spirals are one large picture and no tile; the next test looks at them.
        if (name.starts_with("spiral")) continue;
        SCOPED_TRACE(name);
        const Pixels tile = pattern(name);
        ASSERT_EQ(tile.width, 512);
        ASSERT_EQ(tile.height, 512);
        // A tile shows its motif twice in both directions: the seam looks as its middle does.
        int seams = 0, mixed = 0;
        for (int y = 0; y < tile.height; ++y)
            for (int x = 0; x < tile.width; ++x) {
                const Pixel here = pixel(tile, x, y);
                // Half a tile is 256 pixels and pixel() wraps, so column 300 is compared with
                // column 44. The step from column 511 to 0 thus has to look like the one from 255
                // to 256.
                seams += here != pixel(tile, x + 256, y) || here != pixel(tile, x, y + 256);
                // Each part, opacity included, must be fully off or fully on; a single value
                // between counts the pixel as mixed.
                mixed +=
                    std::any_of(here.begin(), here.end(), [](int part) { return part != 0 && part != 255; });
            }
        EXPECT_EQ(seams, 0);
        EXPECT_EQ(mixed, 0);
    }
}

TEST(Patterns, SpiralsTurnAboutTheirMiddle) {
    for (const std::string& name : plain_patterns()) {
        if (!name.starts_with("spiral")) continue;
        SCOPED_TRACE(name);
        const Pixels spiral = pattern(name);
        ASSERT_GT(spiral.width, 1024);
        ASSERT_EQ(spiral.width, spiral.height);
        // After half a turn each arm lies where the other was.
        const Pixel field = pixel(spiral, 0, 0);
        int moved = 0;
        // Every third pixel in both directions is enough, and spares eight ninths of the work.
        for (int y = 0; y < spiral.height; y += 3)
            for (int x = 0; x < spiral.width; x += 3)
                moved += (pixel(spiral, x, y) == field) !=
                         (pixel(spiral, spiral.width - 1 - x, spiral.height - 1 - y) == field);
        EXPECT_EQ(moved, 0);
    }
}

TEST(PictureSets, HoldEnoughDifferentPictures) {
    // These sets have to hold 81 pictures, the others 42.
    const std::set<std::string> large{"animalskin_easy",     "characterskin0_difficulty",
                                      "characterskin0_easy", "characterskin1_easy",
                                      "fruits_easy",         "sugarpop"};
    std::set<std::string> all{"princess",     "face",   "flower",   "hanzi",    "insect",  "nationalflag",
                              "trafficsigns", "food",   "weather",  "exercise", "trolley", "stationery",
                              "letter",       "colors", "dinosaur", "plant"};
    // The large sets go through the same loop, which tells them apart by name at its end.
    all.insert(large.begin(), large.end());
    for (const std::string& name : all) {
        SCOPED_TRACE(name);
        const auto set = bundle("skins/" + name);
        ASSERT_TRUE(set);
        // Holds the bytes of the files, so two equal files count once and the set ends up smaller
        // than the list.
        std::set<std::string> pictures;
        for (const std::string& picture : set->list(AssetKind::picture))
            pictures.insert(*set->read(picture, AssetKind::picture));
        EXPECT_EQ(pictures.size(), set->list(AssetKind::picture).size()) << "some are the same";
        EXPECT_GE(pictures.size(), large.contains(name) ? 81U : 42U);
    }
}

/// How bright the parts of a picture are over grey, at a glance: in red, in green and in blue.
using Glance = std::array<std::vector<float>, 3>;

// Reduces a picture of any size to 20 by 20 cells for each colour, so that pictures can be
// compared cell by cell. Each cell is the mean of 4 by 4 samples.
Glance glance(const Pixels& pixels) {
    constexpr int grid = 20, samples = 4;
    Glance glance;
    for (auto& color : glance) color.assign(grid * grid, 0);
    for (int y = 0; y < grid * samples; ++y)
        for (int x = 0; x < grid * samples; ++x) {
            // Spreads 80 samples over each side, multiplying before dividing so that none is lost
            // to rounding: in a picture 160 wide, sample 79 reads column 158. Smaller pictures
            // have pixels read more than once.
            const Pixel here =
                pixel(pixels, x * pixels.width / (grid * samples), y * pixels.height / (grid * samples));
            // Mixes the colour with a grey of 128 by opacity: a full 255 stays 255 when opaque,
            // becomes about 192 at half opacity and 128 when clear. What a clear pixel holds as
            // colour therefore doesn't matter.
            const float opacity = static_cast<float>(here[3]) / 255;
            // Sample 5 across and 9 down falls into column 1 of row 2, which is cell 41.
            for (std::size_t color = 0; color < 3; ++color)
                glance[color][y / samples * grid + x / samples] +=
                    (static_cast<float>(here[color]) * opacity + 128 * (1 - opacity)) / (samples * samples);
        }
    return glance;
}

// The root of the mean square over the cells, on the scale of the colour values. 5 in each of the
// 400 cells gives 5, and so does 100 in a single one. Both lists need the same length.
float difference(const std::vector<float>& a, const std::vector<float>& b) {
    const float sum =
        std::transform_reduce(a.begin(), a.end(), b.begin(), 0.F, std::plus<>(),
                              [](float one, float other) { return (one - other) * (one - other); });
    return std::sqrt(sum / static_cast<float>(a.size()));
}

// Players wear red and green or red and blue glasses: each eye sees one colour of a picture only.
TEST(PictureSets, AreToldApartThroughColouredGlass) {
    for (const auto& file :
         std::filesystem::directory_iterator(std::filesystem::path(paths::assets) / "streaming/skins")) {
        const auto set = Archive::open(file.path());
        std::vector<std::pair<std::string, Glance>> seen;
        for (const std::string& name : set->list(AssetKind::picture)) {
            const Glance now = glance(Pixels::decode(*set->read(name, AssetKind::picture)));
            // Compares with the pictures before it, so each pair is met once: 42 pictures make 861
            // pairs. Each colour has to pass alone, since a difference in another one doesn't help
            // an eye that can't see it.
            for (const auto& [other, before] : seen)
                for (std::size_t color = 0; color < 3; ++color)
                    EXPECT_GT(difference(now[color], before[color]), 5)
                        << file.path().filename() << ": " << name << " and " << other << " through "
                        << std::array{"red", "green", "blue"}[color] << " glass";
            // Added after the comparison, so that no picture is held against itself.
            seen.emplace_back(name, now);
        }
    }
}

TEST(Sounds, AreThereForAllGames) {
    const auto effects = bundle("audioclip/soundmusic"), music = bundle("audioclip/backgroundmusic");
    ASSERT_TRUE(effects && music);
    const std::vector<std::string> shared{"Wrong0",    "Wrong1",  "Wrong2",       "Good",  "Great",
                                          "Excellent", "Amazing", "Unbelievable", "Win",   "Lose",
                                          "Flip1",     "Flip2",   "Flip3",        "Flip4", "Jump",
                                          "Jump1",     "Diamond", "CoinCollect",  "Deal",  "ButtonClick"};
    // Looks the shared names up one by one and goes on after a failure, so a single run lists what
    // is missing.
    for (const std::string& name : shared) EXPECT_TRUE(effects->read(name, AssetKind::sound)) << name;
    for (const std::string& name : effects->list(AssetKind::sound)) {
        const auto clip = SoundClip::decode(effects->read(name, AssetKind::sound).value_or(""));
        ASSERT_TRUE(clip) << name;
        // A name that ends in "Loop" may last up to 10 seconds, any other effect up to 3.
        EXPECT_LT(clip->seconds(), name.ends_with("Loop") ? 10 : 3) << name;
    }
    GameConst::GameConfigDate::GetBackgroundMusicDicRandName();
    for (const std::string& name : GameConst::GameConfigDate::BackgroundMusicDicName) {
        const auto clip = SoundClip::decode(music->read(name, AssetKind::sound).value_or(""));
        ASSERT_TRUE(clip) << name;
        EXPECT_GE(clip->seconds(), 60) << name;
        // The extra hundredth lets a piece of 90 seconds pass that decodes to a few samples more.
        EXPECT_LE(clip->seconds(), 90.01) << name;
    }
}

}  // namespace
}  // namespace vt
