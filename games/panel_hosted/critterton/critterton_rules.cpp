#include "games/panel_hosted/critterton/critterton_rules.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"

namespace vt::critterton {
namespace {

constexpr vec2 plate{4.4f, 2.9f};  // the upper left corner, where the level stands; nothing lies below it
constexpr int most_draws = 100;    // on a view without room for both a search would never end

}  // namespace

bool touch(vec2 a, float side_a, vec2 b, float side_b) {
    const float reach = (side_a + side_b) / 2;
    return std::abs(a.x - b.x) < reach && std::abs(a.y - b.y) < reach;
}

vec2 Field::anywhere() const {
    const vec2 room = glm::max(half - side / 2, vec2(0));
    const float x = Random::real(-room.x, room.x);
    const float y = Random::real(-room.y, room.y);
    const bool covered = x < plate.x - half.x && y > half.y - plate.y;
    return {covered ? -x : x, y};
}

vec2 Field::for_animal() const {
    const vec2 place = anywhere();
    return {place.x, std::min(place.y, std::max(half.y - side / 2 - headroom, 0.0f))};
}

/// By the sum of both sides: with room to spare, so that no wandering animal brushes the window.
bool Field::apart(vec2 a, vec2 b) const {
    return std::abs(a.x - b.x) >= 2 * side || std::abs(a.y - b.y) >= 2 * side;
}

vec2 Field::farthest_corner(vec2 from) const {
    const vec2 room = glm::max(half - side / 2, vec2(0));
    return {from.x > 0 ? -room.x : room.x, from.y > 0 ? -room.y : room.y};
}

vec2 Field::away_from(vec2 window) const {
    vec2 place{0};
    for (int draws = 0; !apart(place, window); ++draws) {
        if (draws == most_draws) return farthest_corner(window);
        place = for_animal();
    }
    return place;
}

void Field::spread(vec2& animal, vec2& window) const {
    animal = window = vec2(0);
    for (int draws = 0; !apart(animal, window); ++draws) {
        if (draws == most_draws) {
            animal = farthest_corner(window);
            return;
        }
        animal = for_animal();
        window = anywhere();
        window.y = std::max(window.y, std::min(ground - half.y + side / 2, 0.0f));
    }
}

bool Progress::catch_one() {
    if (++catches_ < catches_a_level) return false;
    catches_ = 0;
    ++level_;
    return true;
}

}  // namespace vt::critterton
