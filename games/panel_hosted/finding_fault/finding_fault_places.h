// The places that the pictures show, and what may stand in them.
#pragma once

#include <string>
#include <vector>

namespace vt::finding_fault {

/// A picture of the game's bundle.
struct Icon {
    std::string name;
    float wide = 1;       // its width by its height
    bool turned = false;  // whether a mirror shows that it is turned
};

/// Things that stand side by side: on a shelf, in a lane, somewhere on a meadow.
struct Line {
    float base;  // what they stand on, in units from the picture's top
    float sway;  // some stand so much higher or lower
    float size;  // of a thing's longer side
    int count;   // of the things, chosen from:
    std::vector<Icon> icons;
};

struct Place {
    const char* ground;
    std::vector<Line> lines;  // from the back to the front
};
const std::vector<Place>& places();

}  // namespace vt::finding_fault
