/*
 * Draws two bars for the time left of the laser and the magnet. The plates are built once and
 * hidden; each frame reads the time left from the player and the full time from the game manager,
 * then shows, fills or hides each plate.
 */
#include "games/arcade/maglunt/maglunt_gauges.h"

#include "games/arcade/maglunt/maglunt_game_manager.h"
#include "games/arcade/maglunt/maglunt_player_controller.h"

namespace vt::maglunt {

// The column comes first, since add() looks it up by its name to put the plates into it.
void ModeGauges::on_created() {
    ui::column(object(), "Gauges", 14).size(600, 182).at(ui::Corner::bottom, {0, 30}).with([](Stack& stack) {
        stack.justify = 1;
    });
    laser_ = add("LaserLeft", "激光", look::gold);
    magnet_ = add("MagnetLeft", "磁铁", Color::hex(0x9fe8ff));
}

ModeGauges::Gauge ModeGauges::add(const char* name, const char* words, Color color) {
    // Starts out hidden, so that the first time above 0 counts as a change in show() and the plate
    // pops up.
    Object& plate = ui::plate(object().at("Gauges"), name).size(600, 84).hidden().with([](RoundBox& box) {
        box.radius = 42;
        box.takes_presses = false;
    });
    ui::text(plate, "Words", words, 50, Color::white).at(ui::Corner::left, {36, 0}).size(120, 70);
    Slider& bar = ui::progress(plate, "Bar", 1).size(380, 40).at(ui::Corner::left, {180, 0}).part();
    bar.need<RoundBox>().set_color(Color::white.with_alpha(0.18f));
    bar.object().at("Filling").need<RoundBox>().set_color(color);
    return {plate, bar};
}

void ModeGauges::on_frame() {
    const MagluntGameManager& game = *MagluntGameManager::Instance;
    const MagluntPlayerController& craft = *game.playerController;
    const bool flies = MagluntGameManager::is_playing();
    // Outside play the time counts as 0, which hides a bar even if the craft still has some left.
    show(laser_, flies ? craft.laser_left() : 0, game.laserModeTime);
    show(magnet_, flies ? craft.magnet_left() : 0, game.magnetModeTime);
}

void ModeGauges::show(Gauge& gauge, float left, float all) {
    const bool shows = left > 0;
    // Acts only on a change, or the plate would pop up anew in each frame.
    if (shows != gauge.plate->active_self()) {
        gauge.plate->set_active(shows);
        if (shows) ui::pop_up(*gauge.plate);
    }
    // A share from 0 to 1: 2 seconds left of 8 fill a quarter.
    if (shows) gauge.bar->set_value(left / all);
}

}  // namespace vt::maglunt
