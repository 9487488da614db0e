/*
 * Finds places for the two pictures by drawing at random until they lie apart, with a corner as
 * the way out after too many draws, and counts matches into levels.
 */
#include "games/panel_hosted/animal_cutout/rules.h"

#include <cmath>

#include "engine/scene/random.h"

namespace vt::animal_cutout {
namespace {

constexpr int matches_a_level = 6;
constexpr int levels = 31;
constexpr int most_draws = 100;  // in a view without room for both a search would never end

}  // namespace

vec2 Field::anywhere() const {
    // In a view smaller than the picture this is 0, so the place is the middle and the range never
    // turns round.
    const vec2 room = glm::max(half - side / 2, vec2(0));
    const float x = Random::real(-room.x, room.x);
    return {x, Random::real(-room.y, room.y)};
}

bool Field::apart(vec2 a, vec2 b) const {
    // Centres one side apart would already touch, so two sides leave a gap as wide as a picture.
    return std::abs(a.x - b.x) >= 2 * side || std::abs(a.y - b.y) >= 2 * side;
}

vec2 Field::farthest_corner(vec2 from) const {
    const vec2 room = glm::max(half - side / 2, vec2(0));
    return {from.x > 0 ? -room.x : room.x, from.y > 0 ? -room.y : room.y};
}

void Field::spread(vec2& animal, vec2& window) const {
    animal = window = vec2(0);
    for (int draws = 0; !apart(animal, window); ++draws) {
        if (draws == most_draws) {
            animal = farthest_corner(window);
            return;
        }
        animal = anywhere();
        window = anywhere();
    }
}

vec2 Field::away_from(vec2 window) const {
    vec2 place{0};
    for (int draws = 0; !apart(place, window); ++draws) {
        if (draws == most_draws) return farthest_corner(window);
        place = anywhere();
    }
    return place;
}

bool Progress::match() {
    if (++matches_ < matches_a_level) return false;
    matches_ = 0;
    ++level_;
    return true;
}

bool Progress::finished() const {
    // After 31 levels level_ is 32; one more match makes matches_ 1, and this is false again.
    return matches_ == 0 && level_ == levels + 1;
}

}  // namespace vt::animal_cutout
