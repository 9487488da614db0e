// Space lanes: a rocket changes between five lanes. Rocks end its run, fruit gives points, coins buy rockets.
#pragma once

#include <optional>
#include <vector>

namespace vt::space_lanes {

struct Difficulty {
    const char* mode;
    int minObstacles;
    int maxObstacles;  // exclusive
    float spawnPlace;  // how far a line has come when the next one is made: 0 to 1
};
inline constexpr Difficulty difficulties[] = {
    {"简单模式", 1, 2, 0.7f}, {"一般模式", 2, 3, 0.5f}, {"困难模式", 3, 4, 0.3f}};

/// The lanes, from -2 to 2, of all that a line brings.
struct LineContent {
    std::vector<int> obstacles;
    std::optional<int> coin;
    std::optional<int> fruit;
};
/// Draws a line. Each rock has a lane of its own; coin and fruit lie on lanes without a rock, perhaps on the
/// same one.
LineContent draw_line(int minObstacles, int maxObstacles, float coinSpawnRate, float FruitSpawnRate);

/// How much of a lane change is done after one more frame; whole is 1. It lasts (2 - changeLanesSpeed) / 10
/// seconds.
float glide(float duration, float frame_seconds, float changeLanesSpeed);

/// Where the camera stands after a frame: it leans towards the rocket's side, a quarter of a unit at most.
float lean(float camera, float rocket, float offset, float share);

}  // namespace vt::space_lanes
