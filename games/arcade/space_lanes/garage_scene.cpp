// What stands where in the garage: to the left the rocket that flies, to the right those to buy.
#include "engine/draw/camera.h"
#include "games/arcade/space_lanes/counters.h"
#include "games/arcade/space_lanes/garage.h"
#include "games/arcade/space_lanes/level_loader.h"
#include "games/arcade/space_lanes/pictures.h"
#include "games/arcade/space_lanes/rockets.h"
#include "hub/game.h"

namespace vt::space_lanes {
namespace {

using ui::Corner;
using ui::Style;

// Both panes fit across with 46 beside and between them: 46 + 440 + 46 + 822 + 46 = 1400. Above
// them 1064 - 804 - 46 = 214 remain for the title, the way back and the wallet.
constexpr vec2 card_size{1400, 1064};
constexpr float pane_height = 804;
constexpr vec2 rocket_size{310, 465};

/// A window to the night sky, in which rockets stand.
Object& add_pane(Object& card, const char* name, float width, Corner corner, float inwards) {
    Object& pane =
        ui::well(card, name).size(width, pane_height).at(corner, {inwards, 46}).with([](RoundBox& box) {
            box.top = Color::hex(0x141c46);
            box.bottom = Color::hex(0x3c56a8);
        });
    // The first two numbers are shares of the pane and the third is the star's size, so one list
    // serves both widths: 0.08 lies 35 from the left in the pane of 440 and 66 in that of 822.
    static constexpr vec3 stars[] = {{0.08f, 0.92f, 9}, {0.22f, 0.74f, 6}, {0.13f, 0.5f, 7},
                                     {0.3f, 0.9f, 6},   {0.9f, 0.9f, 7},   {0.8f, 0.7f, 9},
                                     {0.92f, 0.52f, 6}, {0.7f, 0.94f, 6}};
    for (const vec3& star : stars)
        ui::well(pane, "Star").size(star.z, star.z).at(vec2(star)).with([&](RoundBox& box) {
            // Half the side as radius turns the square into a disc: 9 gives 4.5.
            box.radius = star.z / 2;
            box.set_color(Color(1, 1, 1, 0.85f));
        });
    return pane;
}

// Number 3 makes the object "3" with the picture "rocket_3". The garage builds the purchase key
// from this name and turns it back into a number, so it must hold nothing else. The picture starts
// hidden, because only one of a row is to show.
Object& add_rocket(Object& parent, int number) {
    return ui::image(parent, std::to_string(number), picture("rocket_" + std::to_string(number)))
        .size(rocket_size)
        .hidden();
}

Object& build_chosen(Object& card) {
    Object& pane = add_pane(card, "Chosen", 440, Corner::bottom_left, 46);
    ui::image(pane, "Planet", picture("planet_3")).size(130, 130).at(vec2(0.2f, 0.84f));
    ui::text(pane, "Caption", "使用中", 50, Color::white).at(Corner::bottom, {0, 26});
    Object& rocket = ui::box(pane, "Rocket").size(rocket_size).at(vec2(0.5f), {0, 24});
    ui::image(rocket, "Base", picture("pad")).size(380, 114).at(Corner::bottom, {0, 2});
    // The pad was added first, so rocket 0 is child 1 here: a child's place is not its number,
    // unlike in build_parts.
    for (int i = 0; i < static_cast<int>(std::size(rockets)); ++i) add_rocket(rocket, i);
    return rocket;
}

Object& build_parts(Object& pane) {
    ui::image(pane, "Planet", picture("planet_1")).size(170, 170).at(vec2(0.84f, 0.8f));
    // Belongs to the pane and not to Parts, where LoadPart would hide it and Next would count it
    // as a rocket.
    ui::image(pane, "Pad", picture("pad")).size(420, 126).at(vec2(0.5f), {0, -128});
    Object& parts = ui::box(pane, "Parts").size(rocket_size).at(vec2(0.5f), {0, 54});
    // Added in the order of the table, so that child i, which partIndex selects, carries the name
    // and price of rocket i.
    for (int i = 0; i < static_cast<int>(std::size(rockets)); ++i)
        add_rocket(parts, i).add<SpaceAdventurePart>([i](SpaceAdventurePart& part) {
            part.name = rockets[i].name;
            part.price = rockets[i].price;
        });
    return parts;
}

/// Springs up over the rocket, and goes by itself.
Animator& add_notice(Object& pane) {
    // Made once and shared by every notice. The plate grows to full size in 0.2 seconds, shakes
    // until 0.5, fades from 1.25 and is hidden again at 1.5, so Buy only has to start it.
    static const auto in = std::make_shared<const Clip>(
        Clip(1.5f)
            .shown({{0, 1}, {1.5f, 0}}, "Plate")
            .scale({{0, 0.5f}, {0.2f, 1, ease::out_back}}, "Plate")
            .turn({{0.2f, 0}, {0.26f, 3}, {0.34f, -3}, {0.42f, 2}, {0.5f, 0}}, "Plate")
            .alpha<Group>({{0, 1}, {1.25f, 1}, {1.5f, 0}}, "Plate"));
    Object& notice = ui::box(pane, "NotEnough").size(460, 130);
    Object& plate = ui::plate(notice, "Plate").size(460, 130).hidden();
    plate.need<RoundBox>().takes_presses = false;
    // The alpha track of the clip works on this Group, which fades the coin and the text along
    // with the plate.
    plate.add<Group>();
    ui::icon(plate, "Coin", "gold_coin").size(84, 84).at(Corner::left, {36, 0});
    ui::number(plate, "Text", "金币不足", 64, Color::white).fill({130, 0, 30, 0});
    return notice.add<Animator>().state("Not-Enough-In", in);
}

void build_shelf(Object& card, SpaceAdventureGarage& garage) {
    // The offset runs along x, so a pane at the right corner needs a negative one to move inwards.
    Object& pane = add_pane(card, "Shelf", 822, Corner::bottom_right, -46);
    garage.part = build_parts(pane);
    ui::number(pane, "PartName", "", 72, Color::white)
        .at(Corner::top, {0, -22})
        .size(500, 100)
        .keep(garage.partName);
    ui::icon_button(pane, "Previous", "arrow_left", Style::plain).at(Corner::left, {36, 50}).click([&garage] {
        garage.Previous();
    });
    ui::icon_button(pane, "Next", "arrow_right", Style::plain).at(Corner::right, {-36, 50}).click([&garage] {
        garage.Next();
    });
    Object& buy = ui::button(pane, "Buy", "购买", Style::warm)
                      .size(480, 130)
                      .at(Corner::bottom, {0, 28})
                      .click([&garage] { garage.Buy(); });
    // Leaves 230 free on the right: the price takes 26 to 152 from that edge, and the coin begins
    // at 158.
    buy.at("Text").need<Rect>().fill({30, 8, 230, 8});
    ui::icon(buy, "Coin", "gold_coin").size(78, 78).at(Corner::right, {-158, 0});
    ui::number(buy, "PartPrice", "", 64, Color::white)
        .at(Corner::right, {-26, 0})
        .size(126, 90)
        .keep(garage.partPrice);
    garage.partPrice->style.outline = buy.at("Text").need<Label>().style.outline;
    garage.buyButton = buy;
    // Has the size and place of the buy button, since DisplayButton shows one or the other.
    garage.addButton = ui::button(pane, "Add", "使用", Style::good)
                           .size(480, 130)
                           .at(Corner::bottom, {0, 28})
                           .click([&garage] { garage.Add(); })
                           .object();
    garage.notEnough = add_notice(pane);
}

void build_garage() {
    add_camera();
    SpaceAdventureLevelLoader& loader = add_level_loader();
    Object& card = ui::card(ui::canvas("Screen"), "Card").size(card_size).at(Corner::centre, {0, -40});
    ui::banner(card, "Title", "火箭库").size(620, 156);
    ui::icon_button(card, "Back", "back", Style::quiet).at(Corner::top_left, {46, -44}).click([&loader] {
        loader.LoadLevel(play_scene);
    });
    Object& coins = ui::counter(card, "Wallet", "gold_coin").size(320, 112).at(Corner::top_right, {-46, -56});
    // The wallet looks for the label on its own object, so it sits on the counter's value and not
    // on the counter.
    coins.at("Value").add<SpaceAdventureWallet>();
    // Made before the panes, which fill in its references; on_started uses them without a check.
    SpaceAdventureGarage& garage = Object::make("Garage").add<SpaceAdventureGarage>();
    garage.rocket = build_chosen(card);
    build_shelf(card, garage);
}

const GameScene garage_entry{garage_scene, "The garage of the rockets between the rocks", build_garage};

}  // namespace
}  // namespace vt::space_lanes
