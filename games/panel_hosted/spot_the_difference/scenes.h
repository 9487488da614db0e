// Spot the difference: two pictures that differ in five places. A picture is a place with things in it, near
// and far ones, and is composed anew from its number, always the same.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/draw/color.h"
#include "engine/scene/transform.h"

namespace vt::spot_the_difference {

constexpr int pair_count = 480;
constexpr int pairs_of_a_run = 20;
constexpr int difference_count = 5;
constexpr vec2 picture_size{940, 1000};

/// A part of a picture; places are counted from the picture's middle.
struct Area {
    vec2 middle{0};
    vec2 size{0};

    /// Whether another is nearer than that.
    bool near(const Area& other, float distance = 0) const;
    /// How much of the smaller one lies in both, 0 to 1.
    float shared_with(const Area& other) const;
    float base() const { return middle.y - size.y / 2; }
    bool operator==(const Area&) const = default;
};

/// A thing in a picture, just as large as its area.
struct Thing {
    std::string icon;
    Area area;
    bool stands = true;  // on the ground, with a shadow
    bool mirrored = false;
    bool gone = false;  // stands in the other picture alone
    float light = 1;    // below 1 it is darker

    bool operator==(const Thing&) const = default;
};

struct Scene {
    std::string ground;
    bool mirrored = false;  // the ground
    Color light;            // of the hour
    /// What stands in the left picture and in the right one, the farthest first. The same places in both
    /// lists hold the same things.
    std::array<std::vector<Thing>, 2> halves;
    /// What to tap.
    std::vector<Area> differences;
};
Scene compose(int number);

}  // namespace vt::spot_the_difference
