/*
 * Builds a plate around one line of words: it measures them at full size first, then limits the
 * plate's width and shrinks the font where they would not fit.
 */
#include "games/common/notice.h"

#include <algorithm>

namespace vt {

ui::Made<RoundBox> show_notice(Object& canvas, std::string_view words, float seconds,
                               std::shared_ptr<const Picture> picture) {
    constexpr float font = 56, margin = 40, icon = 92, buttons = 540;
    if (Object* old = canvas.find("Notice")) destroy_now(*old);
    // A canvas 2400 wide leaves 1320 between the two sides; one of 1920 would leave 840 and gets
    // the minimum of 960.
    const float widest = std::max(960.0f, canvas.need<Rect>().size().x - 2 * buttons);
    TextBlock measure;
    measure.set(std::string(words), {.size = font});
    const float before = picture ? icon + 1.5f * margin : margin;
    const float room = widest - before - margin;
    // Without a picture, a widest of 960 leaves 880 for the words: if they measure 1200, the font
    // drops from 56 to about 41.
    const float fitting = font * std::min(1.0f, room / measure.size().x);
    auto plate = ui::plate(canvas, "Notice")
                     .size(std::min(before + measure.size().x + margin, widest), measure.size().y + margin)
                     .at(vec2(0.5f, 1), {0, -24 - look::touch / 2});
    plate->takes_presses = false;
    if (picture)
        ui::image(plate, "Picture", std::move(picture))
            .size(icon, icon)
            .at(ui::Corner::left, {margin, 0})
            ->takes_presses = false;
    ui::text(plate, "Words", words, fitting, Color::white).fill({before, 0, margin, 0})->wraps = false;
    ui::pop_up(plate);
    if (seconds > 0) destroy(plate, seconds);
    return plate;
}

}  // namespace vt
