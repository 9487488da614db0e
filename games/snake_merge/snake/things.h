#pragma once

#include <vector>

#include "engine/draw/world_text.h"
#include "engine/model/mesh.h"
#include "engine/scene/object.h"
#include "games/snake_merge/snake/rules.h"

namespace vt::snake {

inline constexpr float lean = 30;  // degrees by which all that is to be read leans back, to face the camera

/// 1.8 units wide, on height 0, with a bright face that leans back for the number.
const MeshPtr& block_mesh(K_V_BlockType type);
/// Where the middle of the number stands on it.
inline constexpr vec3 block_number_place{0, 1.1f, -0.53f};

/// What marks the thing as one that makes the snake longer.
const MeshPtr& plus_mesh();
const MeshPtr& coin_mesh();
const MeshPtr& magnet_mesh();
/// The beat of a bird's wings.
const std::vector<MeshPtr>& bird_meshes();

/// The bank that runs along both sides of the track, and what drifts on it, in three pictures.
const MeshPtr& bank_mesh();
const MeshPtr& drift_mesh(int picture);
inline constexpr int drift_pictures = 3;
inline constexpr vec3 drift_period{0.75f, 0, 3};

/// Makes an object a text that can be read from the camera.
WorldText& add_text(Object& object, float size, Color colour, Color edge);

}  // namespace vt::snake
