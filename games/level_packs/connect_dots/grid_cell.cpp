/*
 * Draws one cell as a stack of pictures that are switched on and off by bits. Setup chooses the
 * fixed ones for a level, and SetLineSegment and its neighbours change those of the line. The draw
 * pass then goes through the bits in the order of the enum, which therefore decides what covers
 * what. Several loops and comparisons also rely on the line pictures standing together from
 * endUnConnected to cornerBottomRight, so a new image has to be placed with care. Pictures are
 * loaded once into a set that cells can share.
 */
#include "games/level_packs/connect_dots/grid_cell.h"

#include <algorithm>
#include <array>

#include "engine/scene/time.h"
#include "hub/game.h"

namespace vt::connect_dots {
namespace {

constexpr float frame = 1.16f;  // of the pictures around a cell: some reach over its edge
constexpr float sign_size = 0.42f;
constexpr float placed_opacity = 0.42f;
constexpr Color floor_color{0.04f, 0.06f, 0.15f, 0.5f};
constexpr float light_seconds = 0.45f;

/// A picture and how many quarters it is turned, against the clock.
struct Look {
    // Stays null for background, placed and sign, which draw_image handles by itself.
    const char* picture = nullptr;
    int quarters = 0;
};
using Images = LinePuzzleGame_GridCell;
constexpr std::array<Look, Images::image_count> make_looks() {
    std::array<Look, Images::image_count> looks{};
    looks[Images::block] = {"block"};
    looks[Images::endUnConnected] = {"dot"};
    // Each row holds one picture in its four turns, and the column is the number of quarters. The
    // rows must stand in the same order as the names in pictures below.
    constexpr Images::Image sides[][4] = {
        // top, left, bottom, right
        {Images::endTop, Images::endLeft, Images::endBottom, Images::endRight},
        {Images::unconnectedTop, Images::unconnectedLeft, Images::unconnectedBottom,
         Images::unconnectedRight},
        {Images::cornerTopLeft, Images::cornerBottomLeft, Images::cornerBottomRight, Images::cornerTopRight},
        {Images::topLine, Images::leftLine, Images::bottomLine, Images::rightLine},
        {Images::topBorder, Images::leftBorder, Images::bottomBorder, Images::rightBorder},
        {Images::topLeftCorner, Images::bottomLeftCorner, Images::bottomRightCorner, Images::topRightCorner}};
    constexpr const char* pictures[] = {"dot_line",  "open_end", "corner",
                                        "grid_line", "border",   "border_turn"};
    // For example, kind 0 with 1 quarter makes endLeft a "dot_line" turned once, and kind 2 with 2
    // quarters makes cornerBottomRight a "corner" turned twice.
    for (int kind = 0; kind < 6; ++kind)
        for (int quarters = 0; quarters < 4; ++quarters)
            looks[sides[kind][quarters]] = {pictures[kind], quarters};
    looks[Images::straightVertical] = {"straight"};
    looks[Images::straightHorizontal] = {"straight", 1};
    looks[Images::hint] = {"hint"};
    return looks;
}
constexpr auto looks = make_looks();

/// Around the middle, turned by quarters.
std::array<vec3, 4> corners(const mat4& place, vec2 middle, float size, int quarters) {
    // The order of the corners turns the picture, not the place. With 1 quarter the list begins at
    // {0.5, -0.5}, so the picture's first corner lands one corner further on and its top faces
    // left.
    std::array<vec3, 4> result;
    constexpr vec2 units[] = {{-0.5f, -0.5f}, {0.5f, -0.5f}, {0.5f, 0.5f}, {-0.5f, 0.5f}};
    for (int i = 0; i < 4; ++i)
        result[i] = vec3(place * vec4(middle + units[(i + quarters) % 4] * size, 0, 1));
    return result;
}

}  // namespace

std::shared_ptr<const LinePuzzleGame_GridCell::Pictures> LinePuzzleGame_GridCell::Pictures::load(int lines) {
    auto pictures = std::make_shared<Pictures>();
    const auto load = [](const std::string& name) { return hub::picture("connect_dots", name); };
    for (int image = 0; image < image_count; ++image) {
        if (!looks[image].picture) continue;
        pictures->images[image] = load(looks[image].picture);
        // The lone dot is left out, so its shine stays null and draw_picture skips it.
        if (image > endUnConnected && image <= cornerBottomRight)
            pictures->shines[image] = load(std::string("shine_") + looks[image].picture);
    }
    for (int line = 0; line < lines; ++line) pictures->signs.push_back(load("sign_" + std::to_string(line)));
    return pictures;
}

// Clears everything first, hints, signs and line pictures of the last level included, so those
// have to be set after it. The top left cell of a full board gets a border at the top and left,
// grid lines at the bottom and right, and the top left corner.
void LinePuzzleGame_GridCell::Setup(bool isBlank, bool isBlock, bool topBlank, bool bottomBlank,
                                    bool leftBlank, bool rightBlank) {
    shown_.reset();
    shown_[background] = !isBlank;
    shown_[block] = isBlock;
    // A side gets either the border or the grid line, and a blank cell gets neither.
    const auto side = [&](Image line, Image border, bool blank) {
        shown_[border] = !isBlank && blank;
        shown_[line] = !isBlank && !blank;
    };
    side(topLine, topBorder, topBlank);
    side(bottomLine, bottomBorder, bottomBlank);
    side(leftLine, leftBorder, leftBlank);
    side(rightLine, rightBorder, rightBlank);
    shown_[topLeftCorner] = !isBlank && topBlank && leftBlank;
    shown_[topRightCorner] = !isBlank && topBlank && rightBlank;
    shown_[bottomLeftCorner] = !isBlank && bottomBlank && leftBlank;
    shown_[bottomRightCorner] = !isBlank && bottomBlank && rightBlank;
    light_ = swell = 0;
}

// Expects at most one side for an end and at most two for a path; top and left on a path, for
// instance, leave just cornerTopLeft on. A path without sides shows nothing. The whole range of
// line pictures is written, so no ClearLineSegment is needed before it, but the placed floor is
// left as it was.
void LinePuzzleGame_GridCell::SetLineSegment(bool isLineEnd, bool top, bool bottom, bool left, bool right) {
    const bool end = isLineEnd, path = !isLineEnd;
    shown_[endUnConnected] = end && !top && !bottom && !left && !right;
    shown_[endTop] = end && top;
    shown_[endBottom] = end && bottom;
    shown_[endLeft] = end && left;
    shown_[endRight] = end && right;
    shown_[straightVertical] = path && top && bottom;
    shown_[straightHorizontal] = path && left && right;
    shown_[unconnectedTop] = path && top && !bottom && !left && !right;
    shown_[unconnectedBottom] = path && bottom && !top && !left && !right;
    shown_[unconnectedLeft] = path && left && !top && !bottom && !right;
    shown_[unconnectedRight] = path && right && !top && !bottom && !left;
    shown_[cornerTopLeft] = path && top && left;
    shown_[cornerTopRight] = path && top && right;
    shown_[cornerBottomLeft] = path && bottom && left;
    shown_[cornerBottomRight] = path && bottom && right;
}

void LinePuzzleGame_GridCell::SetPlaced(const Color& color) {
    shown_[placed] = true;
    // The colour's own alpha is replaced, so the floor is equally faint for each line.
    placed_color_ = color.with_alpha(placed_opacity);
}

void LinePuzzleGame_GridCell::SetSign(int line) {
    shown_[sign] = true;
    sign_ = line;
}

// Leaves sign and hint alone, since a dot keeps its sign when its line is taken away.
void LinePuzzleGame_GridCell::ClearLineSegment() {
    for (int image = endUnConnected; image <= cornerBottomRight; ++image) shown_[image] = false;
    shown_[placed] = false;
}

void LinePuzzleGame_GridCell::flash(const Color& color, float after) {
    light_color_ = color;
    // One unit lasts light_seconds, and the part above 1 is the wait. After 0.9 seconds, for
    // example, starts at 1 + 0.9 / 0.45 = 3, which takes 0.9 seconds to fall to 1, where the light
    // begins.
    light_ = 1 + after / light_seconds;
}

void LinePuzzleGame_GridCell::on_frame() {
    // Stops at 0, where nothing is lit.
    light_ = std::max(0.0f, light_ - Time::step() / light_seconds);
}

void LinePuzzleGame_GridCell::draw(Batch& batch, const mat4& place, float, bool) {
    for (int image = 0; image < image_count; ++image)
        if (shown_[image]) draw_image(batch, place, static_cast<Image>(image));
}

void LinePuzzleGame_GridCell::draw_image(Batch& batch, const mat4& place, Image image) const {
    const vec2 middle = rect().centre();
    // The width alone counts, so cells are taken to be square.
    const float side = rect().size().x;
    if (image == background) {
        batch.quad(corners(place, middle, side, 0), floor_color);
        // Squared, the light fades fast at first and softly at the end: 0.75 at 1, about 0.19 at
        // 0.5. It belongs to the background, so a blank cell does not light up.
        if (light_ > 0 && light_ <= 1)
            batch.quad(corners(place, middle, side, 0), light_color_.with_alpha(0.75f * light_ * light_));
        return;
    }
    if (image == placed) return batch.quad(corners(place, middle, side, 0), placed_color_);
    if (image == sign) {
        // Signs repeat when a line's number goes past the last one. The list must not be empty, or
        // this would divide by zero.
        const auto& picture = pictures->signs[sign_ % pictures->signs.size()];
        if (picture)
            batch.quad(*picture, corners(place, middle, side * sign_size * (1 + swell), 0), Color::white);
        return;
    }
    // Line pictures take the line's colour and the rest are drawn as they are. The shine goes on
    // top untinted, so it stays white on a line of whatever colour.
    const auto draw_picture = [&](Image which, float size) {
        const auto area = corners(place, middle, size * frame, looks[which].quarters);
        const bool line = which >= endUnConnected && which <= cornerBottomRight;
        if (const auto& picture = pictures->images[which])
            batch.quad(*picture, area, line ? color_ : Color::white);
        if (const auto& shine = pictures->shines[which]) batch.quad(*shine, area, Color::white);
    };
    const bool dot = image >= endUnConnected && image <= endRight;
    // The lone dot is left to the last step, or it would be drawn twice.
    if (image != endUnConnected) draw_picture(image, side);
    // Only the dot itself swells, not the line that leaves it.
    if (dot && (swell > 0 || image == endUnConnected)) draw_picture(endUnConnected, side * (1 + swell));
}

}  // namespace vt::connect_dots
