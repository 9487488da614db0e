/*
 * Finds places for animals and the paper window in a view centred on the origin, and counts
 * catches into levels. A place begins as a random draw over the view, is brought below whatever
 * stands along the upper edge, and is drawn again until a distance test holds. The searches give
 * up after a fixed number of draws and then settle for a corner or the best place so far. Field
 * changes nothing of its own, so its sizes must be set before a place is asked for.
 */
#include "games/panel_hosted/critterton/critterton_rules.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"

namespace vt::critterton {
namespace {

// The upper corners, where the level stands and the pause button; nothing lies below them.
constexpr vec2 plate{4.4f, 2.9f};
constexpr vec2 button{2.5f, 2.5f};
constexpr float news_height = 2.3f;
constexpr int most_draws = 100;  // on a view without room for both a search would never end

}  // namespace

bool touch(vec2 a, float side_a, vec2 b, float side_b) {
    const float reach = (side_a + side_b) / 2;
    return std::abs(a.x - b.x) < reach && std::abs(a.y - b.y) < reach;
}

// The nearest point of the way is found by projection and held between its ends. For the point (5,
// 4) and the way from (0, 0) to (2, 0) the share is 10 / 4 = 2.5, cut to 1, so the distance is
// taken from (2, 0) and is 5. A way without length counts as its starting point, which avoids
// dividing by zero.
float distance_to_way(vec2 point, vec2 from, vec2 to) {
    const vec2 way = to - from;
    const float length = glm::dot(way, way);
    const float share = length > 0 ? std::clamp(glm::dot(point - from, way) / length, 0.0f, 1.0f) : 0;
    return glm::distance(point, from + share * way);
}

// With half = (8, 5) this gives 2.1 left of x = -3.6, 2.5 right of x = 5.5, and 5 between them, or
// 2.7 with news. The corners are asked first, so news doesn't change them.
float Field::ceiling(float x) const {
    if (x < plate.x - half.x) return half.y - plate.y;
    if (x > half.x - button.x) return half.y - button.y;
    return news ? half.y - news_height : half.y;
}

vec2 Field::anywhere() const {
    const vec2 room = glm::max(half - side / 2, vec2(0));
    const float x = Random::real(-room.x, room.x);
    const float y = Random::real(-room.y, room.y);
    // Mirrored to the lower half rather than drawn again, so one draw is enough.
    return {x, y > ceiling(x) ? -y : y};
}

vec2 Field::kept_in(vec2 place) const {
    const vec2 room = glm::max(half - side / 2, vec2(0));
    const float top = std::min(ceiling(place.x), room.y - headroom);
    // The upper bound is never below 0 and the lower never above it, as std::clamp needs its
    // bounds in order even in a tiny view.
    return {std::clamp(place.x, -room.x, room.x), std::clamp(place.y, -room.y, std::max(top, 0.0f))};
}

vec2 Field::for_window(vec2 place) const {
    const float edge = half.y - side / 2;
    const float top = std::min(edge, ceiling(place.x)) - roof;
    return {place.x, std::clamp(place.y, std::min(ground - edge, 0.0f), std::max(top, 0.0f))};
}

vec2 Field::beside_button(vec2 window) const {
    const vec2 corner = half - 0.6f * button;
    // With half = (8, 5) the corner begins at (6.5, 3.5): a window at (7, 4) goes down to (7,
    // 2.5).
    return window.x > corner.x && window.y > corner.y ? vec2(window.x, half.y - button.y) : window;
}

vec2 Field::for_animal() const {
    return kept_in(anywhere());
}

/// By the sum of both sides: with room to spare, so that no wandering animal brushes the window.
bool Field::apart(vec2 a, vec2 b) const {
    return std::abs(a.x - b.x) >= 2 * side || std::abs(a.y - b.y) >= 2 * side;
}

vec2 Field::farthest_corner(vec2 from) const {
    const vec2 room = glm::max(half - side / 2, vec2(0));
    return {from.x > 0 ? -room.x : room.x, from.y > 0 ? -room.y : room.y};
}

vec2 Field::away_from(vec2 window, vec2 animal, float clear) const {
    // The way would begin too near already, and no draw could pass the test below.
    if (glm::distance(animal, window) < clear) clear = 0;  // it comes from there
    vec2 place{0};
    for (int draws = 0; !apart(place, window) || distance_to_way(window, animal, place) < clear; ++draws) {
        if (draws == most_draws) return farthest_corner(window);
        place = for_animal();
    }
    return place;
}

// Keeps the best draw and stops at the first that is far enough. With nothing taken, nearest stays
// at apart and the first draw is returned.
vec2 Field::beside(std::span<const vec2> taken, float apart) const {
    vec2 best{0};
    float most = -1;
    for (int draws = 0; draws < most_draws && most < apart; ++draws) {
        const vec2 place = for_animal();
        float nearest = apart;
        for (const vec2 other : taken) nearest = std::min(nearest, glm::distance(place, other));
        if (nearest > most) best = place;
        most = std::max(most, nearest);
    }
    return best;
}

void Field::spread(vec2& animal, vec2& window) const {
    // Both in the middle are not apart, so at least one pair is drawn.
    animal = window = vec2(0);
    for (int draws = 0; !apart(animal, window); ++draws) {
        if (draws == most_draws) {
            animal = farthest_corner(window);
            return;
        }
        animal = for_animal();
        window = for_window(anywhere());
    }
}

// The sixth catch sets the count back to 0 before it returns true, so catches() already speaks of
// the new level then.
bool Progress::catch_one() {
    if (++catches_ < catches_a_level) return false;
    catches_ = 0;
    ++level_;
    return true;
}

}  // namespace vt::critterton
