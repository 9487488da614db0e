// What the player's plane shoots with: each upgrade adds something that is seen.
#pragma once

#include <vector>

namespace vt::plane_wars {

struct Gun {
    float place;      // from the plane's middle
    float drift = 0;  // how far its shots go aside while they rise a unit
};

struct Guns {
    const char* greeting;  // at the plane, when it gets them
    const char* shot;      // the picture of a shot
    float width;           // of that picture
    int power;             // hit points that a shot takes
    bool wing_men;         // two small planes fly beside it
    std::vector<Gun> guns;
};

/// From the single gun on, each better than the one before.
const std::vector<Guns>& all_guns();

}  // namespace vt::plane_wars
