/*
 * Shows one word at a time in the bar, finding the one before by its object's name.
 */
#include "games/common/bar_word.h"

#include "engine/ui/build.h"
#include "games/common/board_room.h"

namespace vt {

void say_in_bar(Object& canvas, std::string_view words, Color color, float size) {
    if (Object* old = canvas.find("FloatingText")) destroy(*old);
    // Measured from the canvas's middle: at a height of 1000 it is 500 - 170 = 330.
    ui::floating_text(canvas, {0, canvas.need<Rect>().size().y / 2 - BoardRoom::bar_height}, words, color,
                      size);
}

}  // namespace vt
