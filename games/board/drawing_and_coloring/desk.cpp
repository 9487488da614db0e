/*
 * Lays out the screen in columns from left to right whenever its size has changed: actions, tools,
 * sheet, contents and widths, with the page buttons above the sheet or at the far left. The
 * sheet's side is settled first, and the rest follows from it, down to the scale of the cursor's
 * camera.
 */
#include "games/board/drawing_and_coloring/desk.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/look.h"
#include "games/board/drawing_and_coloring/drawn_layers.h"

namespace vt::drawing_and_coloring {
namespace {

constexpr float sheet_share = 0.42f;  // of the screen, at most
constexpr float gap = 20, margin = 18;
constexpr float contents_width = 2 * look::touch + 8;
// Three columns of single buttons, the contents, and the four gaps between the five columns.
constexpr float beside_sheet = 3 * look::touch + contents_width + 4 * gap;
constexpr float step = look::touch + 12;  // between the buttons for the pages

}  // namespace

void Desk::on_frame() {
    if (need<Rect>().size() != size_) arrange();
}

void Desk::arrange() {
    size_ = need<Rect>().size();
    // On 1920 by 1080 the share allows about 933 and the height 1044, so 933 holds unless the
    // columns need more width.
    const float side = std::min({std::sqrt(sheet_share * size_.x * size_.y), size_.y - 2 * margin,
                                 size_.x - beside_sheet - 2 * margin});
    // Where there is room above the sheet, the pages' buttons lie there; else beside it.
    const float above = look::touch + gap;
    const bool tall = size_.y - side > above + 2 * margin;
    const float pages_width = tall ? 0 : 2 * step + gap;
    // Lowered by half of what lies above, which centres sheet and buttons together.
    const float sheet_y = tall ? -above / 2 : 0;

    float x = -(side + beside_sheet + pages_width) / 2 + pages_width;
    const auto put = [&x](Rect& part, float width, float y) {
        part.set_position({x + width / 2, y});
        x += width + gap;
    };
    // Has to be taken before the first put moves x on: it is the middle of the space kept free at
    // the left.
    const float pages_x = x - gap - step;
    put(*actions, look::touch, 0);
    put(*tools, look::touch, 0);
    sheet->set_size(vec2(side));
    const float sheet_x = x + side / 2;
    put(*sheet, side, sheet_y);
    const float contents_x = x;
    put(*contents, contents_width, 0);
    // Its own width may differ from the column's, so it is lined up with the column's left edge.
    contents->set_position({contents_x + contents->size().x / 2, 0});
    put(*widths, look::touch, 0);
    if (tall)
        arrange_pages({sheet_x, sheet_y + side / 2 + gap + look::touch / 2}, true);
    else
        arrange_pages({pages_x, size_.y / 2 - margin - look::touch}, false);
    // Keeps the cursor in the sheet's units: a sheet half as high as the screen gives twice
    // sheet_half.
    cursorCamera->size = sheet_half * size_.y / side;
}

void Desk::arrange_pages(vec2 place, bool in_a_row) {
    pages->set_position(place);
    const vec2 places[] = {{-1.45f, 0}, {0, 0}, {1.45f, 0}};
    const vec2 stacked[] = {{-0.5f, -1}, {0, 0}, {0.5f, -1}};
    for (int i = 0; i < 3; ++i)
        pages->object().child(i).need<Rect>().set_position((in_a_row ? places[i] : stacked[i]) * step);
}

}  // namespace vt::drawing_and_coloring
