/*
 * Puts a line of text on a plate at the top of the canvas, switches off presses for its parts and
 * pops it up.
 */
#include "games/level_packs/color_sort_puzzle/words.h"

#include "engine/ui/build.h"

namespace vt::color_sort {

Object& show_words(Object& canvas, std::string_view words) {
    Object& plate = ui::plate(canvas, "Words").size(860, 120).at(ui::Corner::top, {0, -40});
    ui::text(plate, "Text", words, 64, Color::white).fill();
    for (UiPart* part : plate.all_in_children<UiPart>()) part->takes_presses = false;
    ui::pop_up(plate);
    return plate;
}

}  // namespace vt::color_sort
