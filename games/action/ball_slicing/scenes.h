#pragma once

namespace vt::ball_slicing::scenes {

inline constexpr const char* menu = "BallSlicing_1_MainMenu";
inline constexpr const char* regular = "BallSlicing_2_GameScene_RegularMode";
inline constexpr const char* chill = "BallSlicing_2_GameScene_ChillMode";

}  // namespace vt::ball_slicing::scenes
