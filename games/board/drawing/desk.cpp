#include "games/board/drawing/desk.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/look.h"
#include "games/board/drawing/drawn_layers.h"
#include "games/board/drawing/game_manager.h"

namespace vt::drawing {
namespace {

constexpr float sheet_share = 0.38f;  // of the screen, at most
constexpr float gap = 20, margin = 18;
constexpr float rim = 20;  // of the sheet, outside it
constexpr float contents_width = 2 * look::touch + 8;
constexpr float step = look::touch + 12;  // between the buttons for the pages
// What stands beside the sheet.
constexpr float on_the_left = rim + gap + look::touch + gap + look::touch;
constexpr float on_the_right = rim + gap + contents_width + gap + look::touch;

}  // namespace

void Desk::on_frame() {
    const bool offers = !DrawingAndColoring_GameManager::Instance()->currentTool->templates.empty();
    if (need<Rect>().size() == size_ && offers == offers_) return;
    offers_ = offers;
    arrange();
}

void Desk::arrange() {
    size_ = need<Rect>().size();
    const float side = std::min({std::sqrt(sheet_share * size_.x * size_.y), size_.y - 2 * (margin + rim),
                                 size_.x - on_the_left - on_the_right - 2 * margin});
    // Where there is room above the sheet, the pages' buttons lie there; else beside it.
    const float above = rim + gap + look::touch;
    const bool tall = size_.y - side > above + 2 * margin;
    const float pages_width = tall ? 0 : 2 * step + gap;

    // The sheet lies in the middle, or as near to it as what stands beside it allows.
    const float half = size_.x / 2 - margin - side / 2;
    const vec2 middle{std::min(std::max(0.0f, on_the_left + pages_width - half), half - on_the_right),
                      tall ? -above / 2 : 0};
    sheet->set_size(vec2(side));
    sheet->set_position(middle);
    cursorCamera->size = sheet_half * size_.y / side;

    // All columns begin at the sheet's upper edge, or higher where the tools need it.
    const float upper_edge = middle.y + side / 2 + rim;
    const float top = std::max(upper_edge, tools->size().y + margin - size_.y / 2);
    const auto put = [top](Rect& part, float left) {
        part.set_position({left + part.size().x / 2, top - part.size().y / 2});
    };
    const float left = middle.x - side / 2 - on_the_left;
    put(*actions, left);
    put(*tools, left + look::touch + gap);
    const float right = middle.x + side / 2 + rim + gap;
    put(*contents, right);
    put(*widths, right + (offers_ ? contents_width + gap : 0));
    if (tall)
        arrange_pages({middle.x, upper_edge + gap + look::touch / 2}, true);
    else
        arrange_pages({left - gap - step, top - look::touch / 2}, false);
}

void Desk::arrange_pages(vec2 place, bool in_a_row) {
    pages->set_position(place);
    const vec2 places[] = {{-1.45f, 0}, {0, 0}, {1.45f, 0}};
    const vec2 stacked[] = {{-0.5f, -1}, {0, 0}, {0.5f, -1}};
    for (int i = 0; i < 3; ++i)
        pages->object().child(i).need<Rect>().set_position((in_a_row ? places[i] : stacked[i]) * step);
}

}  // namespace vt::drawing
