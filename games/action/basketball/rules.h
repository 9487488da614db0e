// Basketball with one flick: how a drag becomes a throw, how the baskets move, and what the clock shows.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/scene/transform.h"

namespace vt::basketball {

/// Where a ball flies that was dragged that way: always upwards.
vec2 throw_direction(vec2 drag);

/// "19,87": whole seconds and hundredths, cut off.
std::string seconds_text(float seconds);

/// The way of a basket that goes round from destination to destination when it may, and else to its centre.
struct Round {
    vec2 centerDes{0};
    std::array<vec2, 3> Destination;
    float speed = 1;
    int limitDes = 3;  // how many of the destinations it goes to
    int currentDestination = 0;

    /// Where it is that much later.
    vec2 advance(vec2 place, bool allowMoving, float seconds);
};

/// The way of a basket that goes to and fro through waypoints, and slows down and waits at each.
struct ToAndFro {
    std::vector<vec2> waypoints;
    float speed = 1;
    float waitTime = 0.5f;
    float easeAmount = 1;  // 0: always as fast

    std::size_t fromWaypointIndex = 0;
    float percentBetweenWaypoints = 0;
    float waits = 0;  // for so many seconds more

    /// Where it is that much later.
    vec2 advance(float seconds);
};

}  // namespace vt::basketball
