#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

/// The shape tunnel: the player is a cube, a prism or a sphere that circles a pipe's axis while rings of
/// shapes come towards it. Meeting one of its own shape scores a point and gives it a new shape; meeting
/// another ends the run.
namespace vt::shape_tunnel {

enum class Shape { cube, prism, sphere };
inline constexpr int shape_count = 3;

/// "Cube", "Prism" or "Sphere": the name of whatever shows that shape, so that scripts can tell them apart.
std::string name_of(Shape shape);
/// What an obstacle of that shape is tagged with.
const std::string& tag_of(Shape shape);
bool is_shape(std::string_view tag);

/// The places around a ring, at equal angles: what stands there.
enum class Slot { gap, any_shape, cube, prism, sphere };
inline constexpr int slot_count = 8;
using Ring = std::array<Slot, slot_count>;
/// All rings that come. Whatever shape the player has and wherever it is, each leaves a way: a gap or its own
/// shape, at most a quarter turn away.
const std::vector<Ring>& rings();

/// The time between two rings, which shrinks after each, down to a floor.
struct SpawnTimes {
    float timeBetweenSpawns;
    float timeReduce;
    float minTimeBetweenSpawns;

    void shrink() {
        if (timeBetweenSpawns - timeReduce >= minTimeBetweenSpawns) timeBetweenSpawns -= timeReduce;
    }
};

/// How far the player turns, in degrees, when a finger moves by that many pixels: the same swipe turns it
/// equally far on every screen.
float swipe_degrees(float pixels, float movementSpeed, float screen_height);

}  // namespace vt::shape_tunnel
