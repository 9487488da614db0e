#pragma once

#include <string>

namespace vt {

/// What the player chose on a scene's start panel, kept between runs as an index into the scene's start-panel
/// list. One that lies outside its list (which another build may have shortened) counts as 0, for the panel
/// and the game alike.
struct StartChoice {
    static constexpr const char* level = "LevelDropdown";
    static constexpr const char* skin = "SkinsDropdown";
    static constexpr const char* difficulty = "DifficultyDropdown";

    static int get(const std::string& sceneName, const char* choice);
    static void set(const std::string& sceneName, const char* choice, int index);
};

}  // namespace vt
