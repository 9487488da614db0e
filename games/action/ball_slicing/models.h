#pragma once

#include "engine/draw/color.h"
#include "engine/model/mesh.h"

namespace vt::ball_slicing {

inline constexpr int looks = 5;      // kinds of ball
inline constexpr int splinters = 3;  // and of pieces of a bomb
inline constexpr float radius = 6;   // of balls and bombs

const MeshPtr& ball_mesh(int look);
/// What is right of the middle, with the layers inside.
const MeshPtr& half_mesh(int look);
const MeshPtr& bomb_mesh();
const MeshPtr& splinter_mesh(int form);

/// The colour of its juice.
Color juice(int look);

}  // namespace vt::ball_slicing
