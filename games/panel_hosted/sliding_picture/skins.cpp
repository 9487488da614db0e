/*
 * Draws one picture as a whole title and as a grid of tiles, with rounded corners and a rim lit
 * from above. load_skin chooses the file and gives every Texture a function that cuts its part out
 * of one shared Whole. Nothing is decoded until the first such function runs; later ones reuse the
 * decoded pixels.
 */
#include "games/panel_hosted/sliding_picture/skins.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/surface.h"
#include "games/common/choice.h"
#include "games/panel_hosted/sliding_picture/board.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt::sliding_picture {
namespace {

constexpr int picture_side = 864;  // as the content's table says
constexpr float corner = 21;       // in pixels, as the edge
constexpr float edge = 7;

/// A part of the picture with round corners; its upper edge catches light, its lower one lies in shade.
Pixels cut(const Pixels& whole, int left, int top, int side) {
    Pixels tile{side, side, {}};
    tile.bytes.reserve(static_cast<std::size_t>(side) * static_cast<std::size_t>(side) * 4);
    const float half = static_cast<float>(side) / 2;
    const auto near = static_cast<int>(corner);
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            // The inner columns of these rows lie over 21 pixels from the outline, beyond the 7 of
            // the rim, so they are copied in one run. x then jumps to side - near and the code
            // below goes on with that pixel. A side of 42 or less has no such rows.
            if (x == near && y >= near && y < side - near) {
                // Far from the edge it is as it was.
                const std::uint8_t* from = &whole.bytes[((top + y) * whole.width + left + x) * 4];
                tile.bytes.insert(tile.bytes.end(), from, from + (side - 2 * near) * 4);
                x = side - near;
            }
            const vec2 from_middle(x + 0.5f - half, y + 0.5f - half);
            const vec2 beyond = glm::abs(from_middle) - half + corner;
            // Distance to the rounded outline, negative inside. In the middle of the top row of
            // the 864 picture beyond.y is 431.5 - 432 + 21 = 20.5, so outside is -0.5, cover 1,
            // rim 0.93 and light about 0.42. A colour value of 100 becomes 164 there, and 58 in
            // the bottom row.
            const float outside = glm::length(glm::max(beyond, vec2(0))) +
                                  std::min(std::max(beyond.x, beyond.y), 0.0f) - corner;
            const float cover = std::clamp(0.5f - outside, 0.0f, 1.0f);
            const float rim = std::clamp(1 + outside / edge, 0.0f, 1.0f);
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

/// The whole picture, read when its first part is drawn; a grey one when there is none.
class Whole {
  public:
    explicit Whole(int skin) {
        const auto bundle = ResourceManager::GetInstance().loadAB(
            ResourceConst::StreamingAssets::GAMERESOURCES() + "sliding_picture");
        const auto names = bundle ? bundle->names<Pixels>() : std::vector<std::string>();
        if (names.empty()) return;
        file_ = bundle->picture_file(picked(names, skin));
    }
    const Pixels& pixels() {
        if (!pixels_.bytes.empty()) return pixels_;
        if (const auto content = file_ ? file_() : std::nullopt) pixels_ = Pixels::decode(*content);
        // cut() trusts the offsets it is given, so a picture of another size, or none, must be
        // replaced before its bytes are indexed.
        if (pixels_.width != picture_side || pixels_.height != picture_side)
            pixels_ = Pixels::plain(picture_side, picture_side);
        return pixels_;
    }

  private:
    PictureFile file_;
    Pixels pixels_;
};

}  // namespace

Skins load_skin(int skin) {
    Skins cut_up;
    cut_up.Sprites.resize(cell_count);
    // Without a surface the title and all the tiles stay null.
    if (!Surface::exists()) return cut_up;
    const auto whole = std::make_shared<Whole>(skin);
    const auto part = [&whole](int left, int top, int side) {
        // The inner function holds whole by value: Whole lives until the last texture lets go of
        // it.
        return std::make_shared<Picture>(std::make_shared<Texture>(
            side, side, [whole, left, top, side] { return cut(whole->pixels(), left, top, side); }));
    };
    cut_up.TitleSprite = part(0, 0, picture_side);
    const int side = picture_side / GRID_SIZE;
    // Tiles go row by row: with a GRID_SIZE of 3, side is 288 and tile 5 starts at left 576, top
    // 288.
    for (int tile = 0; tile < cell_count; ++tile)
        cut_up.Sprites[tile] = part(tile % GRID_SIZE * side, tile / GRID_SIZE * side, side);
    return cut_up;
}

}  // namespace vt::sliding_picture
