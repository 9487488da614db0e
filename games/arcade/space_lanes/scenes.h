#pragma once

namespace vt::space_lanes {

// The scenes of the game. The host starts the first.
inline constexpr const char* play_scene = "SpaceAdventureMain";
inline constexpr const char* garage_scene = "SpaceAdventureGarage";

}  // namespace vt::space_lanes
