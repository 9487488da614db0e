#pragma once

namespace vt::penguin {

/// What is stored of the way through the worlds. Levels and worlds count from 1.
namespace progress {

int world_reached();
void open_world(int world);
int highest_level(int world);
void open_level(int world, int level);
int best(int world, int level);
void set_best(int world, int level, int score);
int stars(int world, int level);
void set_stars(int world, int level, int rating);

}  // namespace progress
}  // namespace vt::penguin
