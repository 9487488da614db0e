/*
 * Composes a pair of pictures from a number. `compose` fills the zones of a place with things,
 * sorts them farthest first, copies the list into both halves and then changes five things in one
 * half or the other. All random draws come from one `Dice` seeded with the number, so adding,
 * dropping or reordering a draw changes what the numbers yield. `Stood` carries what a change
 * needs to know about a thing and does not outlive the composing.
 */
#include "games/panel_hosted/spot_the_difference/scenes.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <optional>
#include <random>

#include "games/panel_hosted/spot_the_difference/places.h"

namespace vt::spot_the_difference {
namespace {

constexpr float edge = 14;         // stays free at the sides of a picture
constexpr float covered = 0.16f;   // of a thing by another: near things stand before far ones
constexpr float least_area = 150;  // to tap with a thumb
constexpr float area_margin = 14;  // around the thing
constexpr float areas_apart = 24;
constexpr int stages = 3;  // from a few things with clear differences to many with small ones

/// The same numbers on every machine.
class Dice {
  public:
    explicit Dice(int seed) : bits_(static_cast<std::uint32_t>(seed)) {}
    // The raw output of mt19937 is fixed by the standard, while the library's distributions and
    // shuffle may differ between platforms; hence the plain remainder. `count` must not be 0.
    std::size_t below(std::size_t count) { return bits_() % count; }
    bool toss() { return below(2) == 0; }
    float between(float low, float high) { return low + (high - low) * below(1001) / 1000; }
    template <class T>
    void shuffle(std::vector<T>& list) {
        for (std::size_t i = list.size(); i > 1; --i) std::swap(list[i - 1], list[below(i)]);
    }

  private:
    std::mt19937 bits_;
};

int stage_of(int number) {
    // With 8 places, numbers 0 to 7 would get stage 0, 8 to 15 stage 1, 16 to 23 stage 2, and 24
    // stage 0 again.
    return number / static_cast<int>(places().size()) % stages;
}

/// A thing with what may stand in its place.
struct Stood {
    Thing thing;
    Icon icon;
    std::vector<Icon> others;
    float scale;
};

/// Sets a thing of that size on the point below its middle.
void stand(Thing& thing, const Icon& icon, float scale) {
    // The base is what stays, since the middle shifts with the height. In `fill` the area has no
    // size yet, so there its middle is the base.
    const vec2 below{thing.area.middle.x, thing.area.base()};
    thing.icon = icon.name;
    // The longer side gets the full size: a `wide` of 2 gives 1 by 0.5, a `wide` of 0.5 gives 0.5
    // by 1.
    thing.area.size = icon.size * scale * vec2(std::min(1.0f, icon.wide), std::min(1.0f, 1 / icon.wide));
    thing.area.middle = below + vec2(0, thing.area.size.y / 2);
}

bool inside(const Area& area) {
    const vec2 corner = glm::abs(area.middle) + area.size / 2.0f + edge;
    return corner.x <= picture_size.x / 2 && corner.y <= picture_size.y / 2;
}

bool has_room(const std::vector<Stood>& all, const Area& area, const Stood* itself = nullptr) {
    return inside(area) && std::all_of(all.begin(), all.end(), [&](const Stood& other) {
               // `itself` is told by its address, so it must point into `all`, not to a copy.
               return &other == itself || area.shared_with(other.thing.area) <= covered;
           });
}

void fill(const Zone& zone, int count, std::vector<Stood>& all, Dice& dice) {
    std::vector<Icon> icons;
    for (const Icon& icon : zone.icons)
        if (std::none_of(all.begin(), all.end(), [&](const Stood& o) { return o.icon.name == icon.name; }))
            icons.push_back(icon);
    dice.shuffle(icons);
    // A try that fails keeps its icon and draws another point. When the 60 tries run out, the zone
    // is left with fewer things than asked for.
    for (int tries = 60; tries > 0 && count > 0 && !icons.empty(); --tries) {
        const float depth = dice.between(0, 1);
        const float scale = zone.far + (zone.near - zone.far) * depth;
        Stood stood{{}, icons.back(), {}, scale};
        stood.thing.stands = !zone.floats;
        stood.thing.mirrored = icons.back().turned && dice.toss();
        // Zones count from the top left corner, areas from the middle with y upwards: a `back` of
        // 600 becomes 500 - 600 = -100.
        stood.thing.area.middle = {dice.between(zone.left, zone.right) - picture_size.x / 2,
                                   picture_size.y / 2 - (zone.back + (zone.front - zone.back) * depth)};
        stand(stood.thing, icons.back(), scale);
        const Area& area = stood.thing.area;
        const float left = area.middle.x - area.size.x / 2 + picture_size.x / 2;
        if (left < zone.left || left + area.size.x > zone.right || !has_room(all, area)) continue;
        icons.pop_back();
        stood.others = icons;
        all.push_back(stood);
        --count;
    }
}

// The order counts: `add_differences` leaves out the kinds from `mirrored` on at stage 0.
enum class Change { gone, swapped, resized, darker, mirrored, moved };

/// A thing after a change; none when that can't be seen on it.
std::optional<Thing> change(const Stood& stood, Change kind, int stage, Dice& dice) {
    Thing changed = stood.thing;
    switch (kind) {
        case Change::gone:
            changed.gone = true;
            return changed;
        case Change::swapped:
            if (stood.others.empty()) return {};
            stand(changed, stood.others[dice.below(stood.others.size())], stood.scale);
            changed.mirrored = false;
            return changed;
        case Change::resized:
            // The smaller size goes from 0.62 over 0.65 to 0.68 with the stage, nearer to the
            // original and so harder to see.
            stand(changed, stood.icon, stood.scale * (dice.toss() ? 1.5f : 0.62f + 0.03f * stage));
            return changed;
        case Change::darker:
            if (!stood.icon.shaded) return {};
            changed.light = 0.45f + 0.05f * stage;
            return changed;
        case Change::mirrored:
            if (!stood.icon.turned) return {};
            changed.mirrored = !changed.mirrored;
            return changed;
        case Change::moved:
            // A thing 200 wide moves by 110; one 80 wide would move by only 44, so it gets the 50.
            changed.area.middle.x += (dice.toss() ? 1 : -1) * std::max(50.0f, changed.area.size.x * 0.55f);
            return changed;
    }
    return {};
}

Area area_around(const Area& a, const Area& b) {
    const vec2 low = glm::min(a.middle - a.size / 2.0f, b.middle - b.size / 2.0f);
    const vec2 high = glm::max(a.middle + a.size / 2.0f, b.middle + b.size / 2.0f);
    Area area{(low + high) / 2.0f, glm::max(high - low + 2 * area_margin, vec2(least_area))};
    // An area grown to 150 may stick out of the picture, so its middle is pushed back in: at 150
    // wide it stays within (940 - 150) / 2 = 395 of the centre.
    const vec2 room = (picture_size - area.size) / 2.0f;
    area.middle = glm::clamp(area.middle, -room, room);
    return area;
}

/// Any five things that lie apart change, in one picture or the other; no kind of change more than twice.
/// False when too few can.
bool add_differences(Scene& scene, std::vector<Stood>& all, int stage, Dice& dice) {
    std::vector<Change> kinds;
    // Two of each kind make 8 at stage 0 and 12 later. At most five are used up, so `kinds.back()`
    // below has something to return.
    for (const Change kind :
         {Change::gone, Change::swapped, Change::resized, Change::darker, Change::mirrored, Change::moved})
        if (stage > 0 || kind < Change::mirrored) kinds.insert(kinds.end(), 2, kind);
    dice.shuffle(kinds);
    std::vector<std::size_t> order(all.size());
    for (std::size_t i = 0; i < order.size(); ++i) order[i] = i;
    dice.shuffle(order);
    for (const std::size_t i : order) {
        if (scene.differences.size() == difference_count) break;
        // A kind that does not work on this thing is tried on the next one; only a change that is
        // kept uses it up.
        const auto after = change(all[i], kinds.back(), stage, dice);
        if (!after || !has_room(all, after->area, &all[i])) continue;
        const Area area = area_around(all[i].thing.area, after->area);
        if (std::any_of(scene.differences.begin(), scene.differences.end(),
                        [&](const Area& other) { return area.near(other, areas_apart); }))
            continue;
        scene.differences.push_back(area);
        // `halves` and `all` share their indexes, so neither may be reordered once `compose` has
        // copied the things.
        scene.halves[dice.below(2)][i] = *after;
        // From now on the thing takes up its old and its new place together, so that later changes
        // are checked against both.
        all[i].thing.area = area_around(all[i].thing.area, after->area);
        kinds.pop_back();
    }
    return scene.differences.size() == difference_count;
}

void mirror(Scene& scene) {
    scene.mirrored = true;
    for (auto& half : scene.halves)
        for (Thing& thing : half) thing.area.middle.x *= -1;
    for (Area& area : scene.differences) area.middle.x *= -1;
}

}  // namespace

bool Area::near(const Area& other, float distance) const {
    // The gap along each axis, negative where they overlap; the larger one decides. Two areas 150
    // wide with middles 200 apart sideways leave 50, which is not nearer than 24.
    const vec2 apart = glm::abs(middle - other.middle) - (size + other.size) / 2.0f;
    return std::max(apart.x, apart.y) < distance;
}

float Area::shared_with(const Area& other) const {
    const vec2 shared = glm::min(middle + size / 2.0f, other.middle + other.size / 2.0f) -
                        glm::max(middle - size / 2.0f, other.middle - other.size / 2.0f);
    // This also catches an area without size, before the division by it.
    if (shared.x <= 0 || shared.y <= 0) return 0;
    return shared.x * shared.y / std::min(size.x * size.y, other.size.x * other.size.y);
}

Scene compose(int number) {
    static const Color hours[] = {Color::white, Color::hex(0xffeed8), Color::hex(0xe2ecff)};
    const Place& place = places()[static_cast<std::size_t>(number) % places().size()];
    const int stage = stage_of(number);
    // Outside the loop on purpose: seeded anew inside it, a scene with too few differences would
    // come out the same forever.
    Dice dice(number);
    while (true) {
        Scene scene{place.ground, false, hours[dice.below(std::size(hours))], {}, {}};
        std::vector<Stood> all;
        // A `count` of 4 gives 3, 4 and 4 things at stages 0, 1 and 2.
        for (const Zone& zone : place.zones)
            fill(zone, static_cast<int>(std::ceil(zone.count * (0.6f + 0.2f * stage))), all, dice);
        // A higher base is farther away. The sort is stable so that things with equal bases do not
        // depend on the library for their order.
        std::stable_sort(all.begin(), all.end(), [](const Stood& a, const Stood& b) {
            return a.thing.area.base() > b.thing.area.base();
        });
        for (auto& half : scene.halves)
            for (const Stood& stood : all) half.push_back(stood.thing);
        if (!add_differences(scene, all, stage, dice)) continue;
        if (dice.toss()) mirror(scene);
        return scene;
    }
}

}  // namespace vt::spot_the_difference
