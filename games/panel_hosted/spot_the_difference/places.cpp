/*
 * Holds the table of places with their zones, and turns its lists of names into Icon records. The
 * first call of places() builds the whole table and later calls return the same one. On the way
 * each list goes through icons(), whose first call has read_icons() parse all_icons into a map. A
 * name that the map lacks therefore shows up as an exception from that first call of places(),
 * whichever place it stands in.
 */
#include "games/panel_hosted/spot_the_difference/places.h"

#include <algorithm>
#include <map>
#include <sstream>

namespace vt::spot_the_difference {
namespace {

/// Each with its width by its height, and its size; "*": a mirror shows; "!": a shade doesn't.
constexpr const char* all_icons = R"(
    abacus! 1 120, accordion* 1.14 140, airplane* 1.01 150, alarm-clock 0.85 115, ambulance* 1.17 250,
    amphora 0.62 135, anchor 0.94 150, artist-palette 1.08 120, auto-rickshaw* 1.14 220,
    automobile! 1.57 235, backpack 0.98 145, balloon 0.69 105, banana* 0.89 115, basket 1.09 120,
    beach-with-umbrella* 0.95 290, beaver* 1.01 140, bed* 1.71 290, bicycle 1.37 190, bird* 1.19 95,
    birthday-cake 0.76 150, blowfish* 1.15 130, books* 1.01 120, bouquet 0.82 130, bread 1.03 130,
    broccoli 0.98 115, brown-mushroom 0.96 105, bucket 1 120, bus 1.45 255, butterfly 1.16 90,
    camera 1.22 120, candle 0.42 115, canoe 1.41 200, carousel-horse* 0.96 220, carrot* 1.14 120,
    cat* 0.89 130, chair* 0.63 205, cheese-wedge 1.18 120, cherries*! 0.79 110, chipmunk* 1.18 115,
    christmas-tree 0.83 260, church 0.79 340, circus-tent 0.91 420, cloud 1.4 150, coconut 0.99 105,
    construction 1.06 165, cooking* 0.83 155, coral 0.94 170, couch-and-lamp* 1 290, cow* 1.18 220,
    crab 1.39 125, croissant 1.06 115, cucumber* 1.07 115, cupcake 0.78 110, deciduous-tree 0.89 330,
    deer* 0.64 215, delivery-truck* 1.23 265, dog 0.95 135, dolphin* 0.92 175, donkey* 1.1 205,
    doughnut 1 105, dove* 1.15 115, duck* 0.9 115, eagle* 0.94 125, ear-of-corn* 1 125,
    evergreen-tree 0.89 330, ewe* 1 175, ferris-wheel 0.96 460, fire-engine* 1.29 260, fish* 1.47 135,
    flying-disc 0.96 105, fondue 0.98 140, fountain 0.94 205, framed-picture 1 130, game-die 0.96 105,
    garlic 0.81 95, glass-of-milk 0.6 110, globe-showing-asia-australia 1.01 115, goal-net 1.36 270,
    goat* 0.71 190, goose* 0.82 140, grapes! 0.85 125, guitar* 1 150, hamburger 0.94 120,
    headphone! 0.94 120, hedgehog* 1.36 115, helicopter* 1.45 160, honey-pot 0.78 115, honeybee* 1.04 90,
    horse* 1.1 230, hot-beverage* 0.98 110, house 1.01 320, house-with-garden 1.08 330, hut 1.07 300,
    hyacinth 0.55 115, ice-skate* 1.07 125, jar 0.71 115, jellyfish 0.84 150, kick-scooter* 0.94 150,
    kite* 1.07 130, leafless-tree! 1 300, leafy-green 0.86 130, lemon 1.19 100, lighthouse 0.96 380,
    llama* 0.94 230, lobster! 0.74 135, locomotive*! 1.02 155, long-drum 0.67 140, luggage* 0.81 155,
    man-dancing*! 0.57 215, mantelpiece-clock 1.16 125, mermaid*! 1 190, minibus 1.31 250,
    motor-boat* 1.75 290, motor-scooter* 1.03 185, motorcycle*! 1.61 210, mushroom 0.96 105,
    nesting-dolls 0.85 120, octopus 1.11 150, onion 0.86 105, orca* 0.89 200, otter* 1.34 140, owl 0.72 120,
    ox*! 1.07 225, oyster 1.01 110, palm-tree 0.85 400, pancakes 0.98 120, parachute 1.04 135,
    parrot* 0.89 125, passenger-ship* 1.01 330, pear 0.69 115, penguin* 0.66 150, person-biking*! 0.98 220,
    person-bouncing-ball*! 0.87 200, person-cartwheeling*! 0.87 195, person-juggling! 0.94 180,
    person-rowing-boat*! 1.07 210, person-running*! 0.7 205, person-standing! 0.36 215,
    person-surfing*! 1 190, person-swimming*! 1.42 175, person-walking*! 0.45 215, pickup-truck* 1.47 245,
    pie 1.08 130, pig* 1.11 175, pineapple 0.64 140, pizza* 0.81 125, playground-slide* 0.94 330,
    police-car 1.43 235, poodle* 0.89 140, popcorn 0.81 130, postbox 0.69 160, pot-of-food 1.12 150,
    potted-plant 0.98 160, poultry-leg* 0.96 120, pretzel 1.19 115, puzzle-piece 0.97 105, rabbit* 0.81 120,
    raccoon* 1.77 145, radio 1.08 125, ram* 1.07 185, red-apple 0.93 105, ring-buoy 0.98 125, robot 1 120,
    rooster* 0.89 130, rose! 0.7 115, sailboat* 0.9 280, salt 0.6 110, saxophone* 1.07 135, seal* 1.13 150,
    shallow-pan-of-food 0.96 155, shark* 1.01 190, shopping-cart* 1 160, shortcake 0.89 125,
    shrimp* 1.21 115, skateboard*! 1.43 145, skier*! 0.85 200, sled* 1.31 175, snail* 1.06 100,
    snowboarder*! 0.8 200, snowman-without-snow 0.77 210, soccer-ball 1.01 110, soft-ice-cream 0.55 135,
    speedboat* 2.46 300, spiral-shell* 1.01 105, sport-utility-vehicle 1.56 240, spouting-whale* 1.04 220,
    squid* 1.01 150, steaming-bowl 1.04 130, strawberry 0.89 100, sun-behind-cloud 1.34 140,
    sunflower 0.78 125, sunglasses! 2.94 125, swan* 1.13 140, taxi 1.41 235, teapot* 1.29 130,
    teddy-bear 0.87 150, television! 1.03 210, tent* 1.47 260, thong-sandal 1.13 115, tomato! 1.03 105,
    tractor* 1.22 270, treasure-chest* 0.87 170, trophy 1.01 125, tropical-drink 0.61 130,
    tropical-fish* 1.19 130, tulip 0.69 110, turkey* 0.95 130, turtle* 1.25 125, umbrella 1 140,
    vertical-traffic-light! 0.45 215, violin* 1 145, volleyball 1 105, waffle 1.28 115, watermelon 1.2 130,
    woman-dancing*! 0.73 215, wrapped-gift 0.93 125, yarn! 0.91 105, yo-yo! 0.95 100)";

// Parses entries of the form name, marks, width by height, size. From "cherries*! 0.79 110," it
// makes the key "cherries" with wide 0.79, size 110, turned true and shaded false. With 110 as the
// longer side, such a thing is 110 high and about 87 wide at scale 1.
std::map<std::string, Icon> read_icons() {
    std::map<std::string, Icon> icons;
    std::istringstream list(all_icons);
    // Reading the size stops at the comma, which ignore() then drops. The comma must follow the
    // number directly: after a space it would be read as the next name, the number after it would
    // fail, and the loop would end without the remaining icons. The last entry needs no comma, as
    // its number ends the text and the next read fails. One icon serves all rounds, which is fine
    // because each round sets all its fields.
    for (Icon icon; list >> icon.name >> icon.wide >> icon.size; list.ignore()) {
        // Both marks have to be looked up before the name is cut. The two flags run opposite ways:
        // "*" sets turned, while "!" clears shaded.
        icon.turned = icon.name.find('*') != std::string::npos;
        icon.shaded = icon.name.find('!') == std::string::npos;
        // Cuts at the first mark, whichever it is. Without one find_first_of gives npos, the
        // largest value, so min keeps the full length: "cherries*!" goes from 10 characters to 8,
        // "bucket" stays at 6.
        icon.name.resize(std::min(icon.name.size(), icon.name.find_first_of("*!")));
        // The key is the bare name, as the lists below write it. If a name stood twice in
        // all_icons, the later entry would win.
        icons[icon.name] = icon;
    }
    return icons;
}

// Looks up names separated by blanks and returns copies in the order of the list; a name written
// twice would come back twice. A list split over several literals needs a blank at each joint:
// without it "pie" and "croissant" would become one unknown name.
std::vector<Icon> icons(const char* names) {
    // Parsed once, on the first call, and kept for the lists that follow.
    static const std::map<std::string, Icon> all = read_icons();
    std::vector<Icon> chosen;
    std::istringstream list(names);
    // at() throws std::out_of_range for an unknown name, so a misspelling can't slip in as an
    // empty icon.
    for (std::string name; list >> name;) chosen.push_back(all.at(name));
    return chosen;
}

// A zone without depth: back and front are both top, and the scale is 0.9 throughout. shelf(26,
// 286, 181, 2, ornaments) gives two things standing at 181 between 26 and 286, a trophy of size
// 125 being 112.5 there. Since front - back is 0, code that works with a zone's depth must not
// divide by it. floats keeps its default, so things on a shelf are not marked as floating.
Zone shelf(float left, float right, float top, int count, const char* names) {
    return {left, right, top, top, 0.9f, 0.9f, count, icons(names)};
}

}  // namespace

// The reference stays valid for the rest of the program, and so do the ground pointers, which
// point to literals. If building the table throws, the static counts as not built and the next
// call tries again.
const std::vector<Place>& places() {
    // Shared by the skies of the farm, the beach and the town. The snow and the fair have shorter
    // lists of their own, without the honeybee for instance.
    static const char* const air =
        "cloud kite balloon bird butterfly dove eagle parachute airplane helicopter honeybee";
    // Serves four shelves of the room, which ask for eight things together out of these fourteen
    // names.
    static const char* const ornaments =
        "books trophy robot globe-showing-asia-australia alarm-clock candle radio nesting-dolls "
        "mantelpiece-clock framed-picture headphone abacus wrapped-gift artist-palette";
    // For the room's floor, nine things out of twenty names. Some of them, such as the guitar, the
    // cat and the wrapped gift, are also in lists of other zones of the room.
    static const char* const toys =
        "soccer-ball locomotive yarn yo-yo puzzle-piece game-die accordion long-drum guitar teddy-bear "
        "skateboard cat dog backpack saxophone violin wrapped-gift basket kick-scooter volleyball";
    // Four shelves of the kitchen ask for eight things out of these nine names, so there is little
    // to spare when one is removed. The teapot and the radio are in the list of the worktop at 512
    // as well.
    static const char* const jars =
        "teapot honey-pot jar salt amphora hot-beverage glass-of-milk candle radio";
    // The kitchen's largest zone takes ten of these.
    static const char* const fruits =
        "banana red-apple pear grapes strawberry lemon cherries pineapple watermelon carrot broccoli "
        "ear-of-corn garlic cucumber leafy-green tomato onion birthday-cake bread cheese-wedge cupcake pie "
        "croissant doughnut pretzel pancakes waffle shortcake hamburger pizza poultry-leg";
    // The numbers of a zone are left, right, back, front, far, near and count. Far scales belong
    // to the back: the farm's evergreen tree of size 330 is 148.5 high at 425 with scale 0.45, and
    // 171.6 at 480 with 0.52. The town's bus of size 255 is up to 255 long in the lane at 852, but
    // 194 in the one at 728. Zones aren't sorted by depth, as the town names its nearer lane
    // first. The closing true also marks water, such as the farm's pond, not just sky.
    static const std::vector<Place> all = {
        {"farm",
         {{40, 690, 110, 250, 0.8f, 1, 4, icons(air), true},
          {330, 600, 425, 480, 0.45f, 0.52f, 3,
           icons("house-with-garden hut house church deciduous-tree evergreen-tree")},
          {30, 330, 440, 470, 0.45f, 0.5f, 2,
           icons("house-with-garden hut deciduous-tree evergreen-tree leafless-tree tractor")},
          {790, 925, 480, 600, 0.5f, 0.6f, 2, icons("deciduous-tree evergreen-tree leafless-tree hut tent")},
          {20, 440, 610, 740, 0.7f, 0.85f, 4, icons("cow horse ox goat ewe pig llama ram donkey tractor")},
          {740, 930, 680, 790, 0.7f, 0.85f, 1, icons("goat ewe pig ram person-walking dog")},
          {470, 760, 640, 900, 0.7f, 1, 2, icons("duck swan goose person-rowing-boat canoe otter"), true},
          {16, 430, 800, 980, 0.95f, 1.1f, 6,
           icons("rabbit hedgehog duck rooster turkey dog cat sunflower tulip rose hyacinth brown-mushroom "
                 "mushroom snail basket turtle chipmunk bouquet")},
          {730, 925, 840, 980, 0.95f, 1.1f, 2,
           icons("sunflower tulip rose hyacinth mushroom snail rabbit hedgehog beaver")}}},
        {"beach",
         {{270, 920, 100, 240, 0.8f, 1, 4, icons(air), true},
          {20, 920, 345, 395, 0.42f, 0.5f, 3,
           icons("sailboat motor-boat speedboat passenger-ship lighthouse"), true},
          {20, 920, 450, 560, 0.75f, 0.9f, 4,
           icons("person-surfing person-swimming dolphin spouting-whale person-rowing-boat shark canoe "
                 "sailboat ring-buoy"),
           true},
          {20, 920, 690, 760, 0.85f, 0.95f, 3,
           icons("palm-tree beach-with-umbrella tent person-walking person-running person-standing hut")},
          {20, 920, 800, 980, 0.95f, 1.15f, 8,
           icons(
               "crab turtle ring-buoy volleyball bucket seal coconut pineapple lobster spiral-shell "
               "soft-ice-cream tropical-drink thong-sandal watermelon camera sunglasses dog flying-disc")}}},
        {"town",
         {{20, 920, 100, 160, 0.8f, 0.9f, 3, icons(air), true},
          {16, 925, 840, 852, 0.95f, 1, 3,
           icons("fire-engine delivery-truck minibus motorcycle automobile taxi tractor motor-scooter bus "
                 "person-biking")},
          {16, 925, 716, 728, 0.72f, 0.76f, 3,
           icons("automobile bus taxi police-car ambulance pickup-truck sport-utility-vehicle motor-scooter "
                 "auto-rickshaw")},
          {16, 925, 606, 632, 0.75f, 0.8f, 5,
           icons("person-walking person-running person-standing person-biking dog poodle postbox "
                 "vertical-traffic-light fountain deciduous-tree potted-plant bicycle shopping-cart "
                 "man-dancing")},
          {16, 925, 930, 985, 0.9f, 1, 6,
           icons("dog cat kick-scooter skateboard soccer-ball person-bouncing-ball tulip sunflower bouquet "
                 "rabbit umbrella basket rose construction backpack")}}},
        {"room",
         {shelf(26, 286, 181, 2, ornaments),
          shelf(26, 286, 351, 2, ornaments),
          shelf(654, 914, 181, 2, ornaments),
          shelf(654, 914, 351, 2, ornaments),
          shelf(390, 550, 331, 1, "cat potted-plant parrot bouquet teddy-bear owl"),
          {16, 925, 615, 660, 0.95f, 1, 3,
           icons("couch-and-lamp chair bed television potted-plant luggage guitar")},
          {40, 900, 760, 975, 0.95f, 1.2f, 9, icons(toys)}}},
        {"kitchen",
         {shelf(20, 318, 177, 2, jars),
          shelf(622, 920, 177, 2, jars),
          shelf(20, 318, 331, 2, jars),
          shelf(622, 920, 331, 2, jars),
          shelf(380, 560, 286, 1, "cat potted-plant parrot bouquet tulip"),
          shelf(16, 925, 512, 5,
                "pot-of-food shallow-pan-of-food cooking fondue teapot steaming-bowl potted-plant basket "
                "radio"),
          {70, 870, 710, 900, 0.9f, 1.15f, 10, icons(fruits)}}},
        {"snow",
         {{290, 920, 90, 230, 0.8f, 1, 3,
           icons("cloud bird eagle parachute airplane helicopter balloon kite"), true},
          {20, 920, 455, 500, 0.45f, 0.55f, 4, icons("hut house church evergreen-tree leafless-tree tent")},
          {20, 920, 570, 680, 0.7f, 0.85f, 5,
           icons("skier snowboarder deer sled person-walking evergreen-tree raccoon snowman-without-snow")},
          {430, 850, 745, 800, 0.85f, 0.95f, 2, icons("penguin seal duck goose ice-skate")},
          {16, 925, 850, 980, 0.95f, 1.1f, 6,
           icons("snowman-without-snow sled christmas-tree wrapped-gift rabbit owl penguin dog ice-skate "
                 "chipmunk hedgehog teddy-bear")}}},
        {"sea",
         {{20, 920, 150, 400, 0.7f, 0.9f, 6,
           icons("fish tropical-fish blowfish jellyfish dolphin squid shark turtle"), true},
          {20, 920, 440, 680, 1, 1.2f, 6,
           icons(
               "fish tropical-fish blowfish squid octopus jellyfish shark orca mermaid turtle seal dolphin"),
           true},
          {16, 925, 790, 980, 0.95f, 1.15f, 8,
           icons("crab lobster shrimp spiral-shell coral oyster treasure-chest anchor amphora octopus turtle "
                 "camera")}}},
        {"fair",
         {{16, 430, 460, 510, 0.62f, 0.68f, 2,
           icons("ferris-wheel circus-tent playground-slide deciduous-tree")},
          {540, 925, 460, 510, 0.62f, 0.68f, 2,
           icons("ferris-wheel circus-tent playground-slide house tent deciduous-tree")},
          {40, 900, 270, 350, 0.8f, 0.9f, 2, icons("balloon bird kite butterfly dove parachute"), true},
          {20, 920, 600, 740, 0.8f, 0.95f, 6,
           icons(
               "man-dancing woman-dancing person-juggling person-cartwheeling person-walking person-running "
               "carousel-horse person-bouncing-ball goal-net person-standing fountain")},
          {16, 925, 830, 980, 0.95f, 1.15f, 7,
           icons(
               "soft-ice-cream popcorn balloon dog soccer-ball wrapped-gift flying-disc accordion long-drum "
               "teddy-bear pizza hamburger saxophone poodle kick-scooter tulip bouquet")}}}};
    // Rules to keep when editing: in each zone the count is below the number of names, the sea's
    // six out of eight being a close case, and back is never greater than front. Added up, the
    // counts give 19 things at the fair and 24 at the farm or in the kitchen.
    return all;
}

}  // namespace vt::spot_the_difference
