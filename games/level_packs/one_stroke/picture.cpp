/*
 * Draws a level's figure as a small picture. show() turns the level's grid positions into line
 * ends around the origin and keeps their extent; draw() scales them to the part's rectangle, so
 * nothing is drawn until show() has found lines.
 */
#include "games/level_packs/one_stroke/picture.h"

#include <algorithm>

#include "games/common/stroke.h"

namespace vt::one_stroke {

void FigurePicture::show(int world, int level) {
    lines_.clear();
    const auto& grid = OneLine_GridManager::GetGridManger();
    vec2 low(1e9f), high(-1e9f);
    for (const OneLine_Ways& way : OneLine_LevelData::load(world, level)) {
        lines_.push_back(
            {grid.GetPosForGrid(way.startingGridPosition), grid.GetPosForGrid(way.endGridPositon)});
        low = glm::min(low, glm::min(lines_.back().from, lines_.back().to));
        high = glm::max(high, glm::max(lines_.back().from, lines_.back().to));
    }
    for (Line& line : lines_) line = {line.from - (low + high) / 2.0f, line.to - (low + high) / 2.0f};
    size_ = high - low;
}

void FigurePicture::draw(Batch& batch, const mat4& place, float, bool) {
    if (lines_.empty()) return;
    const Area room = area();
    // A line spreads half its width past its ends, so the room loses one full width: 134 across,
    // width 5 and a figure 3 wide give (134 - 5) / 3 = 43. Taking the smaller scale keeps the
    // proportions.
    const vec2 fits = (room.high - room.low - width) / size_;
    const float scale = std::min(fits.x, fits.y);
    const vec2 middle = (room.low + room.high) / 2.0f;
    for (const Line& line : lines_)
        draw_stroke(batch, place, middle + line.from * scale, middle + line.to * scale, width, tint);
}

}  // namespace vt::one_stroke
