/*
 * Composes a picture from its number and decides on the five changes that make the second one.
 * compose() picks a place and a light, fill() sets up the things line by line, and
 * add_differences() gives five of the lines a change of different kinds. If one of the changes
 * finds no room, the whole scene is dropped and composed again. All chance comes from a single
 * Dice seeded with the number, so adding, removing or reordering a draw changes the pictures that
 * players know by their numbers.
 */
#include "games/panel_hosted/finding_fault/finding_fault_scenes.h"

#include <algorithm>
#include <cstdint>
#include <optional>
#include <random>

#include "games/panel_hosted/finding_fault/finding_fault_places.h"

namespace vt::finding_fault {
namespace {

constexpr float edge = 24;         // stays free at the sides of a picture
constexpr float air = 6;           // between a changed thing and its neighbours
constexpr float least_area = 150;  // to tap with a thumb
constexpr float area_margin = 14;  // around the thing
constexpr float areas_apart = 40;

/// The same numbers on every machine.
class Dice {
  public:
    // The standard fixes the output of mt19937 but not that of its distributions or of
    // std::shuffle, hence the own methods below.
    explicit Dice(int seed) : bits_(static_cast<std::uint32_t>(seed)) {}
    // The count must not be 0, as it is the divisor.
    std::size_t below(std::size_t count) { return bits_() % count; }
    // Steps through 1001 values, both ends included: between 0.5 and 2, a draw of 500 gives 1.25.
    float between(float low, float high) { return low + (high - low) * below(1001) / 1000; }
    template <class T>
    void shuffle(std::vector<T>& list) {
        for (std::size_t i = list.size(); i > 1; --i) std::swap(list[i - 1], list[below(i)]);
    }

  private:
    std::mt19937 bits_;
};

/// A line of the place, with those of its icons that stand there and those that are left.
struct Filled {
    const Line* line;
    // A shuffled copy: the first count() stand in the scene, icon i as thing first + i. The last
    // one is left over and serves for a swap.
    std::vector<Icon> icons;
    std::size_t first;  // its first thing in the scene

    std::size_t count() const { return static_cast<std::size_t>(line->count); }
};

// A width of 2 with a longer side of 100 gives 100 by 50, a width of 0.5 gives 50 by 100.
vec2 size_of(const Icon& icon, float longer) {
    return longer * vec2(std::min(1.0f, icon.wide), std::min(1.0f, 1 / icon.wide));
}

/// Sets some of the line's things side by side, with gaps as chance has it.
Filled fill(const Line& line, std::vector<Thing>& things, Dice& dice) {
    // The size of the list before anything is added is the index of this line's first thing.
    Filled filled{&line, line.icons, things.size()};
    dice.shuffle(filled.icons);
    std::vector<float> gaps;
    float room = picture_size.x - 2 * edge, shares = 0;
    // There is one gap more than things, as the two ends get one as well. The draws are mere
    // shares of the free room, which is known after the widths are taken off.
    for (std::size_t i = 0; i <= filled.count(); ++i) shares += gaps.emplace_back(dice.between(0.5f, 2));
    for (std::size_t i = 0; i < filled.count(); ++i) room -= size_of(filled.icons[i], line.size).x;

    float left = edge - picture_size.x / 2;
    const bool high_first = dice.below(2) == 0;
    for (std::size_t i = 0; i < filled.count(); ++i) {
        const Icon& icon = filled.icons[i];
        const vec2 size = size_of(icon, line.size);
        // With 220 units free and shares of 8 in all, a gap of 2 becomes 55 units. The gaps
        // together use up the room exactly, so the last thing can't run over the right edge.
        left += room * gaps[i] / shares;
        // Neighbours sway in opposite directions, each by at least half of the line's sway, so
        // that the line doesn't look ruled.
        const float sway = line.sway * dice.between(0.5f, 1) * ((i % 2 == 0) == high_first ? 1.0f : -1.0f);
        // Lines are measured down from the top, but places count upwards from the middle: a base
        // of 165 lies at 500 - 165 = 335.
        const float base = picture_size.y / 2 - line.base + sway;
        // The dice are thrown for turned icons alone, so giving an icon a star or taking it away
        // shifts all later draws.
        things.push_back(
            {icon.name, {{left + size.x / 2, base + size.y / 2}, size}, icon.turned && dice.below(2) == 0});
        left += size.x;
    }
    return filled;
}

enum class Change { gone, swapped, mirrored, smaller, moved, darker };

/// A thing after a change; none when that can't be seen on it.
std::optional<Thing> change(const Thing& thing, const Icon& icon, const Icon& other, Change kind,
                            Dice& dice) {
    Thing changed = thing;
    vec2& size = changed.area.size;
    // The lower edge is noted before the size changes and restored at the end, so a changed thing
    // still stands on its line. A height of 100 around 0 has its base at -50; shrunk to 68, its
    // middle moves to -16.
    const float base = thing.area.middle.y - size.y / 2;
    switch (kind) {
        case Change::gone:
            break;
        case Change::swapped:
            changed.icon = other.name;
            size = size_of(other, std::max(size.x, size.y));
            break;
        case Change::mirrored:
            if (!icon.turned) return {};
            changed.mirrored = !thing.mirrored;
            break;
        case Change::smaller:
            size *= 0.68f;
            break;
        case Change::moved:
            changed.area.middle.x += (dice.below(2) == 0 ? 0.42f : -0.42f) * std::max(size.x, size.y);
            break;
        case Change::darker:
            changed.light = 0.6f;
            break;
    }
    changed.area.middle.y = base + size.y / 2;
    return changed;
}

// Spans the thing before and after the change, so a tap on either place counts. A thing of 100 by
// 100 moved by 42 needs 142 + 28 = 170 across; its 128 in height is raised to 150.
Area area_around(const Area& a, const Area& b) {
    const vec2 low = glm::min(a.middle - a.size / 2.0f, b.middle - b.size / 2.0f);
    const vec2 high = glm::max(a.middle + a.size / 2.0f, b.middle + b.size / 2.0f);
    return {(low + high) / 2.0f, glm::max(high - low + 2 * area_margin, vec2(least_area))};
}

// Tells whether a changed thing fits, clear of the picture's sides and of all other things, also
// those of other lines. The thing itself is left out, as its new form may overlap the old.
bool has_room(const Scene& scene, std::size_t thing, const Area& area) {
    if (std::abs(area.middle.x) + area.size.x / 2 > picture_size.x / 2 - air) return false;
    for (std::size_t i = 0; i < scene.things.size(); ++i)
        if (i != thing && area.near(scene.things[i].area, air)) return false;
    return true;
}

/// Changes one thing of a line, far from the other differences.
bool add_difference(Scene& scene, const Filled& filled, Change kind, Dice& dice) {
    std::vector<std::size_t> order;
    for (std::size_t i = 0; i < filled.count(); ++i) order.push_back(i);
    dice.shuffle(order);
    for (const std::size_t i : order) {
        const std::size_t thing = filled.first + i;
        const Thing& before = scene.things[thing];
        const auto after = change(before, filled.icons[i], filled.icons.back(), kind, dice);
        // Room is checked just for changes that alter the area. A thing that is gone, mirrored or
        // darker takes no new space, however close its neighbours are.
        if (!after || (after->area != before.area && !has_room(scene, thing, after->area))) continue;
        const Area area = area_around(before.area, after->area);
        if (std::any_of(scene.differences.begin(), scene.differences.end(),
                        [&](const Difference& other) { return area.near(other.area, areas_apart); }))
            continue;
        scene.differences.push_back({thing, kind == Change::gone, *after, area});
        return true;
    }
    return false;
}

/// Each difference lies in another line, and is of another kind.
bool add_differences(Scene& scene, std::vector<Filled> lines, Dice& dice) {
    // There are six kinds for five differences, so one is left out of each scene. Lines and kinds
    // are shuffled separately to pair them by chance; the lines come as a copy for that.
    std::vector<Change> kinds{Change::gone,    Change::swapped, Change::mirrored,
                              Change::smaller, Change::moved,   Change::darker};
    dice.shuffle(lines);
    dice.shuffle(kinds);
    for (std::size_t i = 0; i < difference_count; ++i)
        if (!add_difference(scene, lines[i], kinds[i], dice)) return false;
    return true;
}

}  // namespace

bool Area::near(const Area& other, float distance) const {
    // The free space between the two along each axis, negative where they overlap. The larger one
    // decides: squares of 100 with their middles 130 apart across and level give 30 and -100,
    // which is near for a distance of 40 but not for 6.
    const vec2 apart = glm::abs(middle - other.middle) - (size + other.size) / 2.0f;
    return std::max(apart.x, apart.y) < distance;
}

Scene compose(int number) {
    static const Color hours[] = {Color::white, Color::hex(0xfff2e4), Color::hex(0xe9f1ff),
                                  Color::hex(0xf5ffee)};
    const auto index = static_cast<std::size_t>(number);
    // The place changes with each number and the light after each round of places: with five
    // places, number 7 gets the third place in the second light.
    const Place& place = places()[index % places().size()];
    // Stays outside the loop: seeded again for each attempt, it would repeat the same failure for
    // ever.
    Dice dice(number);
    Scene scene;
    do {
        // Also empties the things and differences that a failed attempt has left.
        scene = {place.ground, hours[index / places().size() % std::size(hours)], {}, {}};
        std::vector<Filled> lines;
        for (const Line& line : place.lines) lines.push_back(fill(line, scene.things, dice));
        if (add_differences(scene, lines, dice)) return scene;
    } while (true);
}

}  // namespace vt::finding_fault
