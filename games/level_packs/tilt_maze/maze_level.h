#pragma once

#include "engine/scene/object.h"
#include "games/level_packs/tilt_maze/maze.h"

namespace vt::tilt_maze {

/// The template of a level: "Level", the wheel with its walls, "Hole" and "obstacle"s; "Ball" with its
/// "Explosion"; and "LevelEndCollider" all round.
Object& make_level(const Maze& maze);

/// The wheel and the ball alone, for show: it turns by itself and nothing can happen.
Object& make_showpiece(const Maze& maze);

/// Cogs at the sides, which the wheel drives. Where the screen is wide, one sees more of them.
void add_cogs(Object& wheel);

/// What shows where the finger holds the rim.
Object& make_grip();

}  // namespace vt::tilt_maze
