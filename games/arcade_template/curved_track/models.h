#pragma once

#include "engine/draw/color.h"
#include "engine/model/mesh.h"
#include "engine/scene/object.h"

/// What the track and all on it are made of. Bodies are white where play gives them their colour; each colour
/// also has a sign, light on dark: a bar, a dot or a cross.
namespace vt::curved_track {

inline constexpr Color ink = Color::hex(0x161b33);  // around all that has to be told from the pattern
inline constexpr float ball_radius = 4;
inline constexpr float player_radius = 2.5f;
inline constexpr float thing_tilt = -44.13f;  // degrees about x by which balls and gates are turned
inline constexpr vec3 gate_size{50, 1, 9};    // a ramp before it is tilted

/// A slab with the middle of its near edge at the origin; its upper side is white, the rest has its colours.
const MeshPtr& slab_mesh(float width, float length);
const MeshPtr& kerbs_mesh(float width, float length);

/// Around the origin, the sign towards the viewer behind and above.
const MeshPtr& ball_mesh();
const MeshPtr& ball_sign(int colour);
/// In which a ball swings from side to side; its ends are where the ball turns.
const MeshPtr& groove_mesh(float width);
const MeshPtr& gate_mesh();
const MeshPtr& gate_signs(int colour, float spacing);
const MeshPtr& coin_mesh();

/// The bodies of the player's balls, in the order of the shop, and the shell with their sign.
const MeshPtr& player_body(int number);
const MeshPtr& player_shell();
const MeshPtr& player_sign(int colour);

}  // namespace vt::curved_track
