#include "games/panel_hosted/finding_fault/finding_fault_scenes.h"

#include <algorithm>
#include <cstdlib>
#include <random>

#include "games/common/cells.h"

namespace vt::finding_fault {
namespace {

/// What a place has above and below the horizon. Those with a star look different in a mirror.
struct Place {
    const char* ground;
    std::vector<std::string> above;
    std::vector<std::string> below;
};
const std::vector<Place>& places() {
    static const std::vector<Place> all = {
        {"meadow",
         {"cloud", "kite*", "butterfly", "balloon", "bird*", "honeybee*", "rainbow", "dove*"},
         {"tulip", "cow*", "sunflower", "rabbit*", "deciduous-tree", "mushroom", "hedgehog*", "duck*",
          "house-with-garden*", "rooster*", "snail*", "pig*", "ewe*", "goat*", "turtle*"}},
        {"beach",
         {"cloud", "airplane*", "kite*", "parachute", "dove*", "sun-behind-cloud*", "balloon"},
         {"palm-tree*", "crab", "sailboat*", "spiral-shell*", "coconut", "turtle*", "dolphin*", "pineapple",
          "soft-ice-cream", "sunglasses", "ring-buoy", "anchor", "motor-boat*", "tropical-fish*",
          "umbrella-on-ground*"}},
        {"street",
         {"cloud", "helicopter*", "balloon", "bird*", "airplane*", "kite*", "rainbow"},
         {"automobile*", "bus*", "bicycle*", "vertical-traffic-light", "fire-engine*", "taxi*",
          "motor-scooter*", "dog*", "cat*", "school", "kick-scooter*", "house*", "deciduous-tree",
          "stop-sign", "police-car*"}},
        {"room",
         {"framed-picture", "mantelpiece-clock", "window", "light-bulb", "calendar", "mirror", "trophy"},
         {"teddy-bear", "couch-and-lamp*", "chair*", "potted-plant", "books*", "soccer-ball", "backpack",
          "guitar*", "cat*", "television", "wrapped-gift", "robot", "drum", "bed*", "dog*"}},
        {"kitchen",
         {"alarm-clock", "fork-and-knife", "window", "spoon*", "framed-picture", "light-bulb", "calendar"},
         {"teapot*", "hot-beverage*", "birthday-cake", "bread", "cheese-wedge*", "pot-of-food", "honey-pot",
          "glass-of-milk", "banana*", "red-apple", "carrot*", "cupcake", "watermelon*", "pancakes",
          "sandwich"}}};
    return all;
}

constexpr Cells cells{.columns = 5, .rows = 6, .size = {picture_size.x / 5, picture_size.y / 6}};
constexpr int rows_above = 2;
constexpr float reach = 1.18f;  // of an area to tap, in cells

/// The same numbers on every machine.
class Dice {
  public:
    explicit Dice(int seed) : bits_(static_cast<std::uint32_t>(seed)) {}
    int below(std::size_t count) { return static_cast<int>(bits_() % count); }
    float around(float by) { return by * (static_cast<float>(below(2001)) / 1000 - 1); }
    template <class T>
    void shuffle(std::vector<T>& list) {
        for (std::size_t i = list.size(); i > 1; --i) std::swap(list[i - 1], list[below(i)]);
    }

  private:
    std::mt19937 bits_;
};

bool turns(const std::string& icon) {
    return icon.ends_with('*');
}

std::vector<Thing> fill(const Place& place, Dice& dice) {
    std::vector<std::string> above = place.above, below = place.below;
    dice.shuffle(above);
    dice.shuffle(below);
    std::vector<Thing> things;
    for (std::size_t i = 0; i < cells.count(); ++i) {
        const Cell cell = cells.cell(i);
        const bool high = cell.y < rows_above;
        const auto& icons = high ? above : below;
        // What is nearer is larger.
        const float size = high ? 122 : 118 + 9 * static_cast<float>(cell.y);
        things.push_back({icons[i % icons.size()], cells.place(cell) + vec2(dice.around(12), dice.around(10)),
                          size, dice.below(2) == 1});
    }
    return things;
}

/// Five cells, none beside another.
std::vector<std::size_t> far_apart(Dice& dice) {
    std::vector<std::size_t> order(cells.count()), chosen;
    for (std::size_t i = 0; i < order.size(); ++i) order[i] = i;
    while (chosen.size() < difference_count) {
        dice.shuffle(order);
        chosen.clear();
        for (const std::size_t next : order)
            if (chosen.size() < difference_count &&
                std::none_of(chosen.begin(), chosen.end(), [&](std::size_t other) {
                    const Cell way = cells.cell(next) - cells.cell(other);
                    return std::abs(way.x) < 2 && std::abs(way.y) < 2;
                }))
                chosen.push_back(next);
    }
    return chosen;
}

enum class Change { gone, swapped, mirrored, smaller, moved, darker };

Difference change(const std::vector<Thing>& things, std::size_t thing, Change kind, Dice& dice) {
    Difference made{.thing = thing, .changed = things[thing]};
    made.area = cells.place(cells.cell(thing));
    made.area_size = cells.size * reach;
    Thing& changed = made.changed;
    if (kind == Change::mirrored && !turns(changed.icon)) kind = Change::swapped;
    switch (kind) {
        case Change::gone:
            made.gone = true;
            break;
        case Change::swapped: {
            const bool high = cells.cell(thing).y < rows_above;
            while (changed.icon == things[thing].icon) {
                const std::size_t first = high ? 0 : static_cast<std::size_t>(rows_above * cells.columns);
                const std::size_t last =
                    high ? static_cast<std::size_t>(rows_above * cells.columns) : things.size();
                changed.icon = things[first + static_cast<std::size_t>(dice.below(last - first))].icon;
            }
            break;
        }
        case Change::mirrored:
            changed.mirrored = !changed.mirrored;
            break;
        case Change::smaller:
            changed.size *= 0.62f;
            break;
        case Change::moved:
            changed.place.x += changed.place.x > 0 ? -46.0f : 46.0f;
            break;
        case Change::darker:
            changed.light = 0.42f;
            break;
    }
    return made;
}

}  // namespace

Scene compose(int number) {
    Dice dice(number + 41);
    const Place& place = places()[static_cast<std::size_t>(number) % places().size()];
    Scene scene{place.ground, fill(place, dice), {}};
    std::vector<Change> kinds{Change::gone,    Change::swapped, Change::mirrored,
                              Change::smaller, Change::moved,   Change::darker};
    dice.shuffle(kinds);
    const auto changed = far_apart(dice);
    for (std::size_t i = 0; i < changed.size(); ++i)
        scene.differences.push_back(change(scene.things, changed[i], kinds[i], dice));
    const auto plain = [](Thing& thing) { std::erase(thing.icon, '*'); };
    for (Thing& thing : scene.things) plain(thing);
    for (Difference& difference : scene.differences) plain(difference.changed);
    return scene;
}

}  // namespace vt::finding_fault
