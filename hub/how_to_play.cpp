/*
 * Looks up a game's picture and line of instruction in a built-in text and fills a row of the
 * panel with them, or hides the row when there is no line.
 */
#include "hub/how_to_play.h"

#include <sstream>

#include "engine/ui/build.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {

HowToPlay how_to_play(std::string_view name) {
    std::istringstream all(
        ResourceManager::GetInstance().loadConfigStringResource(ResourceConst::JSONCONFIG::HowToPlay));
    HowToPlay found;
    // Reads three words an entry, parted by white space. A line of instruction must therefore hold
    // no spaces, or the entries after it shift.
    for (std::string other; all >> other >> found.picture >> found.line;)
        if (other == name) return found;
    return {};
}

void show_how_to_play(Object& row, std::string_view name) {
    constexpr float widest = 880;
    constexpr float picture_side = 104;
    const HowToPlay how = how_to_play(name);
    row.set_active(!how.line.empty());
    if (how.line.empty()) return;
    while (row.child_count() > 0) destroy_now(row.child(0));
    ui::icon(row, "Picture", how.picture).size(picture_side, picture_side);
    // With a gap of 16 the room is 880 - 104 - 16 = 760: a text 500 wide gets a label of 501, one
    // 900 wide gets 760.
    const float room = widest - picture_side - row.need<Stack>().gap;
    ui::text(row, "Line", how.line, 54).size(room, 80).with([room](Label& label) {
        label.wraps = false;
        label.rect().set_size({std::min(label.text_size().x + 1, room), 80});
    });
}

}  // namespace vt
