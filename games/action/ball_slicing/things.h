// What flies, and what the scenes are made of.
#pragma once

#include "engine/draw/camera.h"

namespace vt::ball_slicing {

/// Looks at the field from so far away that rays reach what lies on it.
Camera& add_field_camera();

Object& make_ball(int look);
Object& make_bomb();
/// A large one that hangs in the menu and opens a mode.
Object& add_menu_ball(Object& parent, int look, vec3 place, int scene);

/// The blade; nothing can be cut without it.
Object& add_slicer();

}  // namespace vt::ball_slicing
