/*
 * Cuts a picture into the puzzle's sixteen tiles and a title image, each with round corners and a
 * shaded rim. load_skin gets the pixels from load_whole and has cut copy one square after another
 * out of them.
 */
#include "games/panel_hosted/merrypuzzle/merrypuzzle_skins.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/surface.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt::merrypuzzle {
namespace {

constexpr float corner = 25;  // in pixels, as the edge
constexpr float edge = 8;

/// A part of the picture with round corners; its upper edge catches light, its lower one lies in shade.
Pixels cut(const Pixels& whole, int left, int top, int side) {
    Pixels tile{side, side, {}};
    tile.bytes.reserve(static_cast<std::size_t>(side) * static_cast<std::size_t>(side) * 4);
    const float half = static_cast<float>(side) / 2;
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            const vec2 from_middle(x + 0.5f - half, y + 0.5f - half);
            // Gives the signed distance to the rounded outline in pixels: negative inside, 0 on
            // the line, positive beyond it.
            const vec2 beyond = glm::abs(from_middle) - half + corner;
            const float outside = glm::length(glm::max(beyond, vec2(0))) +
                                  std::min(std::max(beyond.x, beyond.y), 0.0f) - corner;
            const float cover = std::clamp(0.5f - outside, 0.0f, 1.0f);
            // Full at the outline and gone 8 pixels further in; 4 pixels inside it is 0.5.
            const float rim = std::clamp(1 + outside / edge, 0.0f, 1.0f);
            // y grows downwards, so the upper half gets a positive value and the lower half a
            // negative one. It stays within 0.45 either way, which keeps the lit colour between 0
            // and 255.
            const float light = rim * -0.45f * from_middle.y / half;
            const std::uint8_t* source = &whole.bytes[((top + y) * whole.width + left + x) * 4];
            for (int part = 0; part < 3; ++part) {
                const float shade = source[part];
                const float lit = light > 0 ? shade + (255 - shade) * light : shade * (1 + light);
                tile.bytes.push_back(static_cast<std::uint8_t>(lit));
            }
            tile.bytes.push_back(static_cast<std::uint8_t>(cover * 255));
        }
    return tile;
}

/// The whole picture; a grey one when there is none.
std::shared_ptr<const Pixels> load_whole(int skin) {
    const auto bundle = ResourceManager::GetInstance().loadAB(
        ResourceConst::StreamingAssets::GAMERESOURCES() + "merrypuzzle");
    const auto names = bundle ? bundle->names<Pixels>() : std::vector<std::string>();
    const int last = static_cast<int>(names.size()) - 1;
    // Numbers past either end take the nearest picture. The check for no names comes first, as
    // clamp needs a range that isn't reversed and the bundle may be null.
    const auto found = names.empty() ? nullptr : bundle->load<Pixels>(names[std::clamp(skin, 0, last)]);
    if (found) return found;
    constexpr int side = 512;
    return std::make_shared<const Pixels>(
        Pixels{side, side, std::vector<std::uint8_t>(side * side * 4, 160)});
}

}  // namespace

Skins load_skin(int skin) {
    Skins cut_up;
    // Sized before the early return, because Init reads one entry per tile even when nothing was
    // drawn.
    cut_up.Sprites.resize(cells);
    if (!Surface::exists()) return cut_up;
    const auto whole = load_whole(skin);
    cut_up.TitleSprite = Picture::from(cut(*whole, 0, 0, whole->width));
    // Rounds down: a width of 510 gives tiles of 127 and leaves out 2 pixels at the right. For a
    // width of 512, tile 6 lies in column 2 of row 1 and is cut from 256, 128.
    const int side = whole->width / GRID_SIZE;
    for (int tile = 0; tile < cells; ++tile)
        cut_up.Sprites[tile] =
            Picture::from(cut(*whole, tile % GRID_SIZE * side, tile / GRID_SIZE * side, side));
    return cut_up;
}

}  // namespace vt::merrypuzzle
