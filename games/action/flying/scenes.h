#pragma once

#include <string>
#include <vector>

/// The game's own order of scenes: the levels, and the one that is entry and end.
namespace vt::flying::scenes {

inline constexpr const char* completed = "Aerovane_GameCompletedScreen";

const std::vector<std::string>& in_order();

}  // namespace vt::flying::scenes
