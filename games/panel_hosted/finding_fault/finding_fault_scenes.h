// Spot the difference: two pictures that differ in five places. A picture is a place with things in it, and
// is composed anew from its number, always the same.
#pragma once

#include <string>
#include <vector>

#include "engine/draw/color.h"
#include "engine/scene/transform.h"

namespace vt::finding_fault {

constexpr int scene_count = 20;
constexpr int difference_count = 5;
constexpr vec2 picture_size{940, 1000};

/// A part of a picture; places are counted from the picture's middle.
struct Area {
    vec2 middle{0};
    vec2 size{0};

    /// Whether another is nearer than that.
    bool near(const Area& other, float distance = 0) const;
    bool operator==(const Area&) const = default;
};

/// A thing in a picture, just as large as its area.
struct Thing {
    std::string icon;
    Area area;
    bool mirrored = false;
    float light = 1;  // below 1 it is darker

    bool operator==(const Thing&) const = default;
};

/// What the second picture has in place of one thing, and the part of the picture to tap.
struct Difference {
    std::size_t thing = 0;
    bool gone = false;
    Thing changed;
    Area area;
};

struct Scene {
    std::string ground;
    Color light;  // of the hour, on the ground
    std::vector<Thing> things;
    std::vector<Difference> differences;
};
Scene compose(int number);

}  // namespace vt::finding_fault
