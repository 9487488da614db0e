/*
 * Holds the stock from which the game's pictures are composed: places such as a meadow or a
 * kitchen, each with its ground and the lines of things that may stand on it. The data is written
 * as compact text, which icons() turns into Icon records while the table is being built. places()
 * builds the table once, at its first call, and afterwards hands out the same one. compose() picks
 * a place by its index in the table, and fill() draws from the icon lists, so the order of entries
 * is part of what a picture number means.
 */
#include "games/panel_hosted/finding_fault/finding_fault_places.h"

#include <sstream>

namespace vt::finding_fault {
namespace {

/// "cow* 1.2 tree 0.8": names with their widths; those with a star are turned to a side.
std::vector<Icon> icons(const char* list) {
    std::vector<Icon> all;
    // The stream splits at white space, so the long lists may be broken into adjacent literals,
    // even between a name and its width. The space at the end of a broken literal is needed:
    // without it "honeybee*" and "1.06" would become one word.
    std::istringstream words(list);
    // One Icon serves all rounds and is copied into the list after each. That is sound because
    // name, width and turned are all set anew each time. "cow* 1.16" becomes {"cow", 1.16, true};
    // the star has to go, since the name is also used to find the picture. The loop ends at the
    // first pair that can't be read, so a name without a number ends the list there without any
    // error.
    for (Icon icon; words >> icon.name >> icon.wide; all.push_back(icon))
        if ((icon.turned = icon.name.ends_with('*'))) icon.name.pop_back();
    return all;
}

}  // namespace

// Inserting or moving a place changes which picture belongs to a number, as compose() takes the
// number modulo the size of this list. The order of icons matters too, because it is shuffled by
// seeded dice.
const std::vector<Place>& places() {
    // Numbers of a line are base, sway, size and count. A place needs at least five lines, one for
    // each difference. A line needs more icons than its count, as the last one after shuffling
    // replaces a swapped thing. Count times size should stay within the 892 units between the free
    // edges; the widest here are 4 * 205 = 820. A line without a star, like the first of the
    // kitchen, can't take a mirrored difference, and compose() then starts afresh.
    static const std::vector<Place> all = {
        {"meadow",
         {{165, 42, 112, 6,
           icons("cloud 1.39 kite* 1.06 balloon 0.72 bird 1.19 butterfly* 1.16 dove* 1.14 honeybee* "
                 "1.06 rainbow* 0.9 sun-behind-cloud 1.33 parachute* 1.04")},
          {448, 6, 200, 4,
           icons("house-with-garden 1.06 deciduous-tree 0.9 evergreen-tree 0.9 hut 1.07 tent* 1.45 "
                 "tractor* 1.22 leafless-tree* 0.98 church 0.79")},
          {618, 8, 145, 5,
           icons("cow* 1.16 goat* 0.73 ewe* 1.01 pig* 1.13 horse* 1.11 llama* 0.94 ox* 1.08")},
          {787, 8, 138, 5,
           icons("rabbit* 0.81 hedgehog* 1.33 duck* 0.9 rooster* 0.9 turkey* 0.95 dog* 0.95 fox 1.06 "
                 "swan* 1.11")},
          {958, 10, 116, 6,
           icons("tulip 0.7 sunflower 0.78 brown-mushroom 0.96 snail* 1.05 basket 1.09 hyacinth* 0.58 "
                 "frog 1.14 lady-beetle* 0.95 rose 0.71 turtle* 1.24")}}},
        {"beach",
         {{160, 40, 112, 5,
           icons("cloud 1.39 airplane* 1.01 kite* 1.06 parachute* 1.04 dove* 1.14 sun-behind-cloud "
                 "1.33 helicopter* 1.43 balloon 0.72")},
          {424, 8, 116, 5,
           icons("sailboat* 0.91 motor-boat* 1.72 speedboat* 2.32 dolphin* 0.93 passenger-ship* 1.02 "
                 "spouting-whale* 1.04 canoe 1.38")},
          {642, 6, 186, 4, icons("palm-tree* 0.86 umbrella* 1.01 lighthouse* 0.86 hut 1.07 tent* 1.45")},
          {800, 8, 126, 6,
           icons("crab 1.38 turtle* 1.24 ring-buoy 0.97 sunglasses 2.72 pineapple 0.65 volleyball 1.01 "
                 "bucket 0.99 diving-mask* 0.87 lobster* 0.76 seal* 1.13 coconut 0.99")},
          {958, 8, 116, 6,
           icons("spiral-shell* 1.01 soft-ice-cream 0.57 tropical-drink 0.63 thong-sandal* 1.13 "
                 "watermelon* 1.18 octopus* 1.1 camera* 1.22 coral* 0.94 shaved-ice 0.82")}}},
        {"street",
         {{160, 40, 110, 5,
           icons("cloud 1.39 helicopter* 1.43 balloon 0.72 bird 1.19 airplane* 1.01 kite* 1.06 "
                 "rainbow* 0.9")},
          {444, 0, 205, 4,
           icons("school 1.13 house 1.01 stadium 0.99 convenience-store 0.97 post-office 1.16 bank 1 "
                 "church 0.79 hotel 1")},
          {546, 2, 92, 6,
           icons("dog* 0.95 cat 0.9 bicycle* 1.38 motor-scooter* 1.05 vertical-traffic-light 0.46 "
                 "stop-sign 1 postbox 0.7 fountain 0.94 fuel-pump* 0.98 potted-plant* 0.99")},
          {678, 2, 148, 5,
           icons("automobile* 1.55 bus* 1.43 police-car* 1.41 pickup-truck 1.45 ambulance* 1.16 "
                 "sport-utility-vehicle* 1.52 taxi 1.39")},
          {820, 2, 156, 5,
           icons("fire-engine* 1.27 delivery-truck* 1.22 minibus 1.3 motorcycle* 1.56 tractor* 1.22 "
                 "racing-car* 2.07")},
          {966, 6, 110, 6,
           icons("kick-scooter* 0.94 skateboard* 1.42 shopping-cart* 0.99 soccer-ball 1.01 "
                 "construction* 1.05 package* 0.93 umbrella* 1.01 roller-skate* 1.05 basketball 1.01")}}},
        {"room",
         {{226, 0, 150, 4,
           icons("framed-picture 1 window 1 mirror 0.76 tear-off-calendar 0.96 bullseye 1.07 guitar* 1 "
                 "world-map 1.07")},
          {390, 0, 106, 6,
           icons("books* 1.02 trophy 1.03 robot 1 globe-showing-asia-australia 1.01 mantelpiece-clock "
                 "1.15 alarm-clock 0.86 candle 0.4 radio* 1.09 nesting-dolls 0.85 wrapped-gift* 0.94")},
          {652, 0, 205, 4,
           icons("couch-and-lamp 1 chair* 0.64 bed* 1.66 television 1.03 potted-plant* 0.99 "
                 "desktop-computer 0.88 door 0.57")},
          {812, 6, 138, 5,
           icons("cat 0.9 dog* 0.95 backpack* 0.97 long-drum 0.68 teddy-bear 0.86 accordion* 1.14 "
                 "luggage* 0.81 parrot* 0.9")},
          {966, 6, 124, 6,
           icons("puzzle-piece* 0.97 soccer-ball 1.01 headphone 0.94 boxing-glove* 0.71 locomotive* "
                 "1.02 racing-car* 2.07 skateboard* 1.42 saxophone 1.07 yarn 0.91 ballet-shoes* 0.92 "
                 "yo-yo* 0.96")}}},
        {"kitchen",
         {{190, 0, 116, 6,
           icons("teapot 1.29 honey-pot 0.78 jar 0.72 canned-food 0.63 salt 0.62 amphora 0.63 "
                 "hot-beverage 0.99 glass-of-milk 0.62 candle 0.4")},
          {386, 0, 122, 6,
           icons("birthday-cake 0.82 bread* 1.03 cheese-wedge 1.17 cupcake 0.79 pie 1.07 croissant* "
                 "1.06 doughnut 1 pretzel* 1.2 pancakes* 0.99")},
          {586, 0, 150, 5,
           icons("pot-of-food 1.12 shallow-pan-of-food* 0.96 cooking* 0.84 fondue* 0.99 bento-box* "
                 "1.19 poultry-leg* 0.96 potted-plant* 0.99 radio* 1.09")},
          {792, 4, 126, 6,
           icons("banana 0.89 red-apple* 0.94 pear 0.71 pineapple 0.65 watermelon* 1.18 grapes 0.86 "
                 "strawberry 0.89 lemon* 1.18 cherries* 0.8")},
          {964, 4, 130, 6,
           icons("carrot* 1.14 broccoli 0.99 ear-of-corn* 0.99 eggplant* 1.04 garlic 0.82 potato 1.07 "
                 "cucumber* 1.06 leafy-green* 0.86 tomato 1.04 onion 0.87")}}}};
    // Handed out by reference because compose() keeps references and pointers to the places and
    // lines in it while it works.
    return all;
}

}  // namespace vt::finding_fault
