// Spot the difference: two pictures that differ in five places. A picture is a ground with things on it, and
// is composed anew from its number, always the same.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/transform.h"

namespace vt::finding_fault {

constexpr int scene_count = 20;
constexpr int difference_count = 5;
constexpr vec2 picture_size{940, 1000};

/// A thing in a picture; places are counted from the picture's middle.
struct Thing {
    std::string icon;
    vec2 place{0};
    float size = 0;
    bool mirrored = false;
    float light = 1;  // below 1 it is darker

    bool operator==(const Thing&) const = default;
};

/// What the second picture has in place of one thing, and the part of the picture to tap.
struct Difference {
    std::size_t thing = 0;
    bool gone = false;
    Thing changed;
    vec2 area{0};
    vec2 area_size{0};
};

struct Scene {
    std::string ground;
    std::vector<Thing> things;
    std::vector<Difference> differences;
};
Scene compose(int number);

}  // namespace vt::finding_fault
