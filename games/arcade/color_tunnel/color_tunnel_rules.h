#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

/// The shape tunnel: the player is a cube, a prism or a sphere that circles a pipe's axis while rings of
/// shapes come towards it. Meeting one of its own shape scores a point and gives it a new shape; meeting
/// another ends the run.
namespace vt::color_tunnel {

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
/// A ring, and what is special about it.
struct Formation {
    Ring ring;
    bool spiral = false;  // one shape comes after the other
    bool giant = false;
    bool swift = false;  // turns faster
};
/// All that come, from the easiest to the hardest. Whatever shape the player has and wherever it is, each
/// leaves a way: a gap or its own shape, at most a quarter turn away.
const std::vector<Formation>& formations();
/// Those before them, at the start of a run, which end nothing: the first is all of the player's own shape,
/// the others have each shape within reach. Nothing is won where the player starts: it has to be steered.
const std::vector<Ring>& lessons();

/// A run leads from one tunnel into the next, from 0 on, as the score grows. Each brings new formations.
int tunnel_of(int score);
/// What the tunnel is called for its new formations; empty for the first.
std::string_view tunnel_name(int tunnel);
/// Those that come at that pace and score: a run begins with wide gaps.
struct Known {
    std::size_t first, count;
};
Known formations_known(int speed, int score);

/// The time between two rings, which shrinks after each, down to a floor.
struct SpawnTimes {
    float timeBetweenSpawns;
    float timeReduce;
    float minTimeBetweenSpawns;

    void shrink() {
        if (timeBetweenSpawns - timeReduce >= minTimeBetweenSpawns) timeBetweenSpawns -= timeReduce;
    }
};

/// What the player chooses at the start.
struct Pace {
    float computerSpeed;  // how fast the keys steer
    float flight;         // units a second
    SpawnTimes times;
};
/// An unknown choice plays like the middle one.
Pace pace_of(int speed);

/// How far the player turns, in degrees, when a finger moves by that many pixels: the same swipe turns it
/// equally far on every screen.
float swipe_degrees(float pixels, float movementSpeed, float screen_height);

}  // namespace vt::color_tunnel
