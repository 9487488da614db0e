/*
 * Works out throws, paths and clock text from numbers alone, without touching the scene. Both
 * paths are stepped by their caller: Round is given the place and keeps its next destination,
 * while ToAndFro keeps its own progress and gives back the place.
 */
#include "games/action/basketball/rules.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/easing.h"
#include "games/common/texts.h"

namespace vt::basketball {
namespace {

constexpr float near_enough = 0.01f;

/// Slow at both ends; with an amount of 0 it is the same everywhere.
float eased(float share, float amount) {
    // With an amount of 1, a share of 0.25 gives 0.0625 / (0.0625 + 0.5625) = 0.1.
    const float there = std::pow(share, amount + 1);
    return there / (there + std::pow(1 - share, amount + 1));
}

}  // namespace

vec2 throw_direction(vec2 drag) {
    constexpr vec2 leftmost{-0.17364818f, 0.9848077f};  // 100 degrees
    constexpr vec2 rightmost{0.17364818f, 0.9848077f};  // 80 degrees
    const float angle = glm::degrees(std::atan2(drag.y, drag.x));
    if (angle > 110) return leftmost;
    if (angle < 80) return rightmost;
    return glm::normalize(drag);
}

std::string seconds_text(float seconds) {
    const float whole = std::floor(seconds);
    return two_digits(static_cast<int>(whole)) + "," + two_digits(static_cast<int>((seconds - whole) * 100));
}

vec2 Round::advance(vec2 place, bool allowMoving, float seconds) {
    const vec2 target = allowMoving ? Destination[currentDestination] : centerDes;
    place = move_towards(place, target, speed * seconds);
    // With limitDes at 2 the index goes 0, 1, 0, and the third destination is left out. A limitDes
    // outside 1 to 3 would break the index.
    if (allowMoving && glm::distance(place, target) < near_enough)
        currentDestination = (currentDestination + 1) % limitDes;
    return place;
}

vec2 ToAndFro::advance(float seconds) {
    // Needs at least two waypoints.
    const vec2 from = waypoints[fromWaypointIndex];
    const vec2 to = waypoints[fromWaypointIndex + 1];
    if (waits > 0) {
        waits -= seconds;
        return from;
    }
    // Dividing by the distance makes speed units a second, whatever the leg: 1.2 units at speed 1
    // take 1.2 seconds.
    percentBetweenWaypoints =
        std::min(percentBetweenWaypoints + seconds * speed / glm::distance(from, to), 1.0f);
    const vec2 place = from + (to - from) * eased(percentBetweenWaypoints, easeAmount);
    if (percentBetweenWaypoints < 1) return place;
    percentBetweenWaypoints = 0;
    waits = waitTime;
    // Turned round at the end, the list begins with the point just reached, so the way back is
    // again read upwards from 0. place was worked out before and stays right.
    if (++fromWaypointIndex + 1 == waypoints.size()) {
        fromWaypointIndex = 0;
        std::reverse(waypoints.begin(), waypoints.end());
    }
    return place;
}

}  // namespace vt::basketball
