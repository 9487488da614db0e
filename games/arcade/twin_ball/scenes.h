#pragma once

namespace vt::twin_ball {

// The scenes of the game. The host starts the first.
inline constexpr const char* play_scene = "PR_GameSplit";
inline constexpr const char* level_scene = "PR_SelectGameLevel";
inline constexpr const char* shop_scene = "PR_SelectCharacter";

}  // namespace vt::twin_ball
