/*
 * Gives the scenes' names one spelling, which scene.cpp and screen.cpp share.
 */
#pragma once

namespace vt::box_tunnel {

inline constexpr const char* menu_scene = "zr_Menu";
inline constexpr const char* play_scene = "zr_Game";

}  // namespace vt::box_tunnel
