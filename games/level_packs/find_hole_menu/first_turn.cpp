#include "games/level_packs/find_hole_menu/first_turn.h"

#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/gesture.h"
#include "games/level_packs/find_hole_menu/find_hole_game_menus.h"
#include "games/level_packs/find_hole_menu/find_hole_level_rotate.h"

namespace vt::find_hole {
namespace {

constexpr float understood = 40;  // degrees
constexpr float patience = 6;     // seconds

}  // namespace

void FirstTurn::on_started() {
    if (FindHoleGameMenus::level == 0) idle_ = patience - 0.5f;
}

void FirstTurn::on_frame() {
    const bool over = first_of<FindHoleGameMenus>()->ended();
    if (steering->led() != led_ || over) {
        idle_ = 0;
        if (steering->led() - led_ < understood && !over) return;
        led_ = steering->led();
        if (hand_) destroy(*hand_);
        if (words_) destroy(*words_);
        return;
    }
    idle_ += Time::step();
    if (idle_ >= patience && !hand_) show();
}

void FirstTurn::show() {
    hand_ = show_hand(object(), Gesture::drag, place_on(object(), {3.5f, 2.4f, 0}),
                      place_on(object(), {3.5f, -2.4f, 0}));
    Object& plate = ui::plate(object(), "FirstTurn").size(400, 180).at(ui::Corner::bottom_left, {20, 20});
    ui::text(plate, "Text", "绕着圈拖动，\n把小球转进洞里", 46, Color::white).fill({16, 0, 16, 0});
    for (UiPart* part : plate.all_in_children<UiPart>()) part->takes_presses = false;
    words_ = plate;
}

}  // namespace vt::find_hole
