/*
 * Builds a plate with a picture and one line of text, as wide as that line needs.
 */
#include "games/common/how_to_play_plate.h"

#include "hub/how_to_play.h"

namespace vt {

ui::Made<RoundBox> add_how_to_play(Object& parent, std::string_view game) {
    constexpr float height = 120, size = 50, picture = 92, margin = 28;
    const HowToPlay how = how_to_play(game);
    auto plate = ui::plate(parent, "HowToPlay");
    ui::icon(plate, "Picture", how.picture).size(picture, picture).at(ui::Corner::left, {margin, 0});
    Label& line = ui::text(plate, "Line", how.line, size, Color::white)
                      .fill({margin + picture + 16, 0, margin, 0})
                      .with([](Label& label) { label.wraps = false; });
    // Adds 92 for the picture, 16 for the gap, 56 for both margins and 1 to spare; wrapping is
    // off, so the measured text is a single line.
    return plate.size(line.text_size().x + picture + 16 + 2 * margin + 1, height);
}

}  // namespace vt
