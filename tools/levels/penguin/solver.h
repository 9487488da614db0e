#pragma once

#include <optional>
#include <string>
#include <vector>

#include "tools/levels/penguin/simulation.h"

namespace vt::penguin {

enum class Deed { tap, hold, slide, throw_ball, fly, drop, fire };

/// Whether the finger is lifted at a place of its own.
inline bool lasts(Deed deed) {
    return deed == Deed::tap || deed == Deed::hold || deed == Deed::slide;
}
inline bool jumps(Deed deed) {
    return deed == Deed::tap || deed == Deed::hold || deed == Deed::fly;
}

/// Something to do at a place, and where the finger is lifted again.
struct Press {
    Deed deed;
    float from;
    float to;
};

/// A way through a level, from its start or a cannon to the next cannon or the castle.
struct Solution {
    std::vector<Press> presses;
    std::vector<vec2> path;  // the penguin's place in each step
    float slack = 0;         // seconds that each press may be early or late, at least
    float end = 0;           // where it ends, or where nobody gets further
    bool solved = false;
};

/// Finds the presses that leave the most room; each may come `room` seconds early or late.
Solution solve(const Simulation& level, const Moment& start, float room);

}  // namespace vt::penguin
