/*
 * Shows the current row of hits as a card of stars, which add_lamps() builds hidden and show()
 * relights with the row's new length after each counted hit.
 */
#include "games/chrome_hosted/whack_mole/whack_mole_lamps.h"

#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt::whack_mole {

void Lamps::show(int row) {
    Object& stars = object().at("Stars");
    // The lamps start over after a full set: row 5 lights 5, row 6 lights 1 again, and only 0
    // lights none.
    const int lit = row == 0 ? 0 : (row - 1) % faces_a_golden + 1;
    ui::light_stars(stars, lit);
    object().at("Caption").need<Label>().text = row > 1 ? std::to_string(row) + "连击" : "连击";
    // The row is broken: the whole card shakes, and returning here keeps lit - 1 from asking for a
    // child at -1.
    if (lit == 0) return void(shake(object(), 14, 0.4f));
    punch_scale(stars.child(lit - 1), 0.6f, 0.3f);
    if (lit == faces_a_golden) punch_scale(object().at("Golden"), 0.5f, 0.5f);
}

Lamps& add_lamps(Object& canvas) {
    constexpr float lamp = 64, golden = 124, margin = 28;
    constexpr float left = 604;  // beside the score and the goal
    const float row = lamp * 1.1f * faces_a_golden;
    Object& card = ui::value(canvas, "Lamps", "连击")
                       .at(ui::Corner::top_left, {left, -24})
                       .size(margin + row + golden, look::touch);
    card.at("Caption").need<Rect>().set_position({-golden / 2, -10});
    ui::stars(card, "Stars", 0, faces_a_golden, lamp).at(ui::Corner::bottom_left, {margin, 14});
    ui::image(card, "Golden", hub::picture("whack_mole", "golden"))
        .size(golden, golden)
        .at(ui::Corner::right);
    card.set_active(false);
    return card.add<Lamps>();
}

}  // namespace vt::whack_mole
