#pragma once

/// The measures of the path. It leads along x; z is the player's left, and height 0 the upper side.
namespace vt::hover_craft {

inline constexpr int lane_count = 5;
inline constexpr float lane_width = 3;
inline constexpr float outer_lane = 6;  // where the outer lanes have their middles, to both sides
inline constexpr float path_edge = 7.5f;
inline constexpr float pack_length = 30;
/// Packs, and the tiles in them, have their origins so far behind their near edge. Traps stand there: even
/// behind a single lane there is room to dodge.
inline constexpr float trap_depth = 10;

inline constexpr float craft_height = 1.2f;  // at which it flies
inline constexpr float camera_aside = 7;     // so far to both sides the camera gets, at most
inline constexpr float rock_size = 3;        // of the cube that tips over

}  // namespace vt::hover_craft
