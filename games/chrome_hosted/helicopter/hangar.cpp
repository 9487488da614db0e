/*
 * Builds the hangar's screen hidden and hands the manager those parts that change later: the
 * portrait, the two drones, the coin count and the cells of the trails. make_trail lays out a row
 * for one track and make_drone a picture that stays hidden. No level and no sum of coins is read
 * here, so the screen has no values until the manager fills it.
 */
#include "games/chrome_hosted/helicopter/hangar.h"

#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt::helicopter {
namespace {

constexpr float cell_size = 70;
constexpr float cell_step = 82;
constexpr float rows_left = 560, first_cell = 200;

// Makes one cell for each step up to the track's limit, so a longer track needs no change here.
// The trail keeps the track's address, so the track must outlive the screen.
Helicopter_UIManager::Trail make_trail(Object& card, const Track& track, std::string_view caption, float y) {
    Object& row = ui::box(card, std::string(track.key)).at(ui::Corner::left, {rows_left, y}).size(1030, 100);
    ui::text(row, "Caption", caption).at(ui::Corner::left).size(190, 80).with([](Label& label) {
        label.style.weight = Weight::title;
    });
    Helicopter_UIManager::Trail trail{&track, {}};
    for (int i = 0; i < track.limit; ++i) {
        // Cells are 70 wide and 82 apart, which leaves gaps of 12: the third one (i = 2) stands at
        // 200 + 2 * 82 = 364.
        auto cell = ui::well(row, "Cell" + std::to_string(i))
                        .at(ui::Corner::left, {first_cell + cell_step * i, 0})
                        .size(cell_size, cell_size)
                        .with([](RoundBox& box) {
                            box.radius = 20;
                            box.border = 4;
                        });
        ui::icon(cell, "Owned", "check", look::ink).size(44, 44);
        trail.cells.emplace_back(cell.part());
    }
    return trail;
}

Object& make_drone(Object& card, const char* name, vec2 place) {
    return ui::image(card, name, hub::picture("helicopter", "drone"))
        .at(ui::Corner::left, place)
        .size(150, 103)
        .hidden()
        .object();
}

}  // namespace

void make_hangar(Object& landscape, Helicopter_UIManager& manager) {
    Object& hangar = ui::canvas("Hangar", 50, &landscape);
    hangar.set_active(false);
    manager.hangar = hangar;
    hangar.add<Group>().takes_presses = false;  // a touch already starts the level
    Object& card = ui::card(hangar, "Card").size(1640, 780);
    ui::banner(card, "Title", "机库");
    manager.portrait = ui::image(card, "Helicopter").at(ui::Corner::left, {50, 40}).size(460, 273).part();
    manager.drones1 = make_drone(card, "Drone1", {70, 240});
    manager.drones2 = make_drone(card, "Drone2", {330, 240});
    ui::icon(card, "Coin", "gold_coin").at(ui::Corner::left, {130, -220}).size(100, 100);
    manager.totalCoinInHangar = ui::text(card, "totalCoinInHangar", "", 72)
                                    .at(ui::Corner::left, {260, -220})
                                    .size(260, 100)
                                    .with([](Label& label) { label.style.align = TextStyle::Align::left; })
                                    .part();
    manager.trails = {make_trail(card, armor_track, "护甲", 170), make_trail(card, gun_track, "机炮", 0),
                      make_trail(card, drones_track, "僚机", -170)};
}

}  // namespace vt::helicopter
