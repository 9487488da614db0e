/*
 * Makes a screen active, then lets it fade in and grow from 0.94 to full size within 0.3 seconds,
 * taking presses once the fade has ended.
 */
#include "games/brain/brain_games/open_screen.h"

#include "engine/motion/tween.h"
#include "engine/ui/part.h"

namespace vt::brain_games {

void open_screen(Object& screen) {
    constexpr float seconds = 0.3f;
    screen.set_active(true);
    Group* group = screen.get<Group>();
    // Added at the first opening and reused by later ones.
    if (!group) group = &screen.add<Group>();
    group->takes_presses = false;
    change_value(
        *group, 0, 1, seconds, [group](float share) { group->opacity = share; }, "open")
        .ease(ease::out_cubic)
        .then([group] { group->takes_presses = true; });
    screen.transform().set_local_scale(0.94f);
    scale_to(screen, 1, seconds).ease(ease::out_cubic);
}

}  // namespace vt::brain_games
