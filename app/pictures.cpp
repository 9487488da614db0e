/*
 * Takes frames as pixels, lays several on one sheet, writes them to disk and measures how much of
 * the moving pattern is visible. Each picture comes from take_picture, which runs a frame of zero
 * seconds. pattern_in_view draws the same scene twice that way, over a black and over a white
 * ground, and compares the two.
 */
#include "app/pictures.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <utility>

#include "app/program.h"
#include "engine/draw/backdrop.h"
#include "engine/draw/screenshot.h"
#include "engine/scene/object.h"
#include "hub/moving_pattern.h"

namespace vt {
namespace {

constexpr int widest_on_sheet = 640;
constexpr int gap = 4;

/// The picture with a plain ground in place of the pattern.
Pixels over_plain_ground(Program& program, std::uint8_t grey) {
    // A texture of one pixel that repeats covers the ground at any size.
    Backdrop& backdrop = Backdrop::current();
    backdrop = {.kind = Backdrop::Kind::tiles,
                .texture = std::make_shared<const Texture>(Pixels{1, 1, {grey, grey, grey, 255}},
                                                           Texture::Kind{.repeats = true})};
    return take_picture(program);
}

}  // namespace

Pixels take_picture(Program& program) {
    Pixels pixels;
    // Must be asked for before the frame runs. The callback writes to a local variable, so it has
    // to be called within that frame.
    take_screenshot([&](Pixels taken) { pixels = std::move(taken); });
    program.frame(0);
    return pixels;
}

Pixels contact_sheet(std::vector<Pixels> pictures) {
    // All are halved together and so stay one size: 1024 wide becomes 512. The list must not be
    // empty.
    while (pictures.front().width > widest_on_sheet)
        for (Pixels& picture : pictures) picture = picture.halved();
    const auto count = static_cast<int>(pictures.size());
    // As near to a square as it goes: 5 pictures get 3 columns and (5 + 2) / 3 = 2 rows.
    const auto columns = static_cast<int>(std::ceil(std::sqrt(count)));
    const int rows = (count + columns - 1) / columns;
    const int width = pictures.front().width, height = pictures.front().height;
    Pixels sheet{columns * (width + gap) - gap, rows * (height + gap) - gap, {}};
    // White and opaque, which is what the gaps and the unused places at the end keep.
    sheet.bytes.resize(static_cast<std::size_t>(sheet.width) * static_cast<std::size_t>(sheet.height) * 4,
                       255);
    for (int i = 0; i < count; ++i)
        for (int y = 0; y < height; ++y) {
            const int from = y * width * 4;
            const int to =
                ((i / columns * (height + gap) + y) * sheet.width + i % columns * (width + gap)) * 4;
            std::copy_n(pictures[i].bytes.begin() + from, width * 4, sheet.bytes.begin() + to);
        }
    return sheet;
}

void save_picture(const Pixels& picture, const std::string& path) {
    // With an error code this doesn't throw; a folder that is still missing shows when the file
    // can't be written.
    std::error_code error;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), error);
    std::ofstream file(path, std::ios::binary);
    // Flushed inside the condition, or a full disk would go unnoticed until the destructor, which
    // reports nothing.
    if (!(file << picture.encode() << std::flush)) throw std::runtime_error("can't write " + path);
}

double pattern_in_view(Program& program) {
    const Ref<BackgroundRunning> pattern = first_of<BackgroundRunning>();
    if (!pattern || !pattern->active()) return 0;
    pattern->set_enabled(false);  // or it would put itself back
    const Pixels dark = over_plain_ground(program, 0);
    const Pixels light = over_plain_ground(program, 255);
    if (!pattern) return pattern_in_view(program);  // another scene came meanwhile
    pattern->set_enabled(true);
    double difference = 0;
    // A byte that is covered is equal in both and adds 0, a bare one adds 255. Divided by 255 and
    // by three colours a pixel, a screen half covered gives 0.5.
    for (std::size_t i = 0; i < dark.bytes.size(); ++i)
        difference += std::abs(light.bytes[i] - dark.bytes[i]);  // opacity is the same in both
    return difference / 255 / static_cast<double>(dark.bytes.size() / 4 * 3);
}

}  // namespace vt
