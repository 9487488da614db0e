// The places that the pictures show, and what may stand in them.
#pragma once

#include <string>
#include <vector>

namespace vt::spot_the_difference {

/// A picture of the game's bundle.
struct Icon {
    std::string name;
    float wide = 1;       // its width by its height
    float size = 100;     // of its longer side, in units, where it stands in front
    bool turned = false;  // whether a mirror shows on it
    bool shaded = false;  // whether it can be seen that it is darker
};

/// A part of a place with things in it: a meadow, a lane, a shelf, the sky.
struct Zone {
    float left, right;  // in units from the picture's left
    float back, front;  // what the things stand on, in units from the picture's top
    float far, near;    // their scale there
    int count;          // of the things, chosen from:
    std::vector<Icon> icons;
    bool floats = false;  // without a shadow
};

struct Place {
    const char* ground;
    std::vector<Zone> zones;
};
const std::vector<Place>& places();

}  // namespace vt::spot_the_difference
