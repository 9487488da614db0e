/*
 * Watches how far the wheel has been led and, after a wait without turning, shows a dragging hand
 * and a few words.
 */
#include "games/level_packs/find_hole_menu/first_turn.h"

#include "games/common/notice.h"
#include "games/level_packs/find_hole_menu/find_hole_game_menus.h"
#include "games/level_packs/find_hole_menu/find_hole_level_rotate.h"

namespace vt::find_hole {
namespace {

constexpr float understood = 40;  // degrees
constexpr float patience = 6;     // seconds

}  // namespace

void FirstTurn::on_started() {
    // Starts at 5.5 of the 6 seconds.
    if (FindHoleGameMenus::level == 0) help_.waited = patience - 0.5f;
}

void FirstTurn::on_frame() {
    const bool waits = steering->led() - led_ <= (help_ ? understood : 0);
    // Stands still once the help is shown, so the 40 degrees add up from there.
    if (!help_) led_ = steering->led();
    if (!help_.is_due(waits && !first_of<FindHoleGameMenus>()->ended(), patience)) return;
    help_ = ui::box(object(), "FirstTurn").fill().object();
    show_hand(*help_, Gesture::drag, place_on(*help_, {3.5f, 2.4f, 0}), place_on(*help_, {3.5f, -2.4f, 0}));
    show_notice(*help_, "绕着圈拖动，\n把小球转进洞里").at(ui::Corner::bottom_left, {20, 20});
}

}  // namespace vt::find_hole
