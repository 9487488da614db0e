#include "games/arcade/maglunt/maglunt_gauges.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/ui/make_part.h"
#include "games/arcade/maglunt/maglunt_game_manager.h"
#include "games/arcade/maglunt/maglunt_player_controller.h"
#include "hub/game.h"

namespace vt::maglunt {
namespace {

constexpr vec2 bar_size{380, 40};

}  // namespace

void ModeGauges::on_created() {
    ui::column(object(), "Gauges", 14).size(600, 182).at(ui::Corner::bottom, {0, 30}).with([](Stack& stack) {
        stack.justify = 1;
    });
    laser_ = add("LaserLeft", "激光", look::gold);
    magnet_ = add("MagnetLeft", "磁铁", Color::hex(0x9fe8ff));
}

ModeGauges::Gauge ModeGauges::add(const char* name, const char* words, Color color) {
    Object& plate = ui::plate(object().at("Gauges"), name).size(600, 84).hidden().with([](RoundBox& box) {
        box.radius = 42;
        box.takes_presses = false;
    });
    ui::text(plate, "Words", words, 50, Color::white).at(ui::Corner::left, {36, 0}).size(120, 70);
    const auto add_bar = [&](const char* part, Color tint) -> RoundBox& {
        return ui::make<RoundBox>(plate, part, bar_size)
            .at(ui::Corner::left, {180, 0})
            .with([&](RoundBox& box) {
                box.set_color(tint);
                box.radius = bar_size.y / 2;
                box.takes_presses = false;
            })
            .part();
    };
    add_bar("Track", Color::white.with_alpha(0.18f));
    return {plate, add_bar("Bar", color)};
}

void ModeGauges::on_frame() {
    const MagluntGameManager& game = *MagluntGameManager::Instance;
    const MagluntPlayerController& craft = *game.playerController;
    const bool flies = MagluntGameManager::is_playing();
    show(laser_, flies ? craft.laser_left() : 0, game.laserModeTime);
    show(magnet_, flies ? craft.magnet_left() : 0, game.magnetModeTime);
    // The last three seconds.
    const float left = craft.laser_left(), before = std::exchange(laser_.left, left);
    if (flies && left > 0 && left < 3 && std::ceil(left) < std::ceil(before)) hub::play("Tick");
}

void ModeGauges::show(Gauge& gauge, float left, float all) {
    const bool shows = left > 0;
    if (shows != gauge.plate->active_self()) {
        gauge.plate->set_active(shows);
        if (shows) ui::pop_up(*gauge.plate);
    }
    if (!shows) return;
    const float share = std::min(left / all, 1.0f);
    gauge.bar->need<Rect>().set_size({std::max(bar_size.y, bar_size.x * share), bar_size.y});
}

}  // namespace vt::maglunt
