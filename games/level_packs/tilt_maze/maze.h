#pragma once

#include <glm/glm.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace vt::tilt_maze {

using glm::vec2;

/// Spikes on a wall: the middle of their foot, and where they point in degrees (0 right, 90 up).
struct Spikes {
    vec2 foot{0};
    float degrees = 90;
};

/// A maze around the origin, in units. It fills a circle of 8 units: the wheel that the player turns.
struct Maze {
    static constexpr float radius = 4;

    std::vector<std::vector<vec2>> walls;  // lines through points; closed where the first is the last
    std::vector<Spikes> spikes;
    vec2 hole{0};
    vec2 ball{0};  // where it rests at the start
};

inline constexpr float ball_radius = 0.2f;
inline constexpr float wall_width = 0.14f;
/// Walls touch as bare lines, the ball with half a wall more around it.
inline constexpr float touch_radius = ball_radius + wall_width / 2;
inline constexpr float hole_reach = 0.11f;  // the ball falls once its middle is over the hole
inline constexpr float bounce = 0.2f;
/// What hurts of spikes: how wide, and how far out of the wall's middle. Their sides slope.
inline constexpr vec2 spikes_reach{0.36f, 0.2f};

/// The wheel is heavy: so much of the way to where the finger has it is made in a fixed step.
float wheel_share(float step);
/// The shorter way from one angle to another, in degrees.
float shorter_way(float from, float to);

/// All mazes of a text, lengths in thousandths:
///
///     maze 5
///     hole -1200 300
///     ball 900 -1710
///     walls 2
///     3   -2828 0  -1414 0  -1414 1414
///     2   ...
///     spikes 1
///     1414 0 90
///
/// Throws a LevelTextError that names the field that is wrong.
std::vector<Maze> read_mazes(std::string_view text);
std::string write_maze(const Maze& maze, int number);

}  // namespace vt::tilt_maze
