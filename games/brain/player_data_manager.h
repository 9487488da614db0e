#pragma once

#include <string_view>

namespace vt::brain {

/// What the player has reached: which levels of each task are open, and the most stars won in them. Tasks go
/// by their names.
struct BrainGamesPlayerDataManager {
    struct Level {
        bool open = false;
        int stars = 0;
    };
    static Level GetGamesData(std::string_view gameName, int levelNumber);
    /// Keeps the best result.
    static void SetPointsPerLevel(std::string_view gameName, int levelNumber, int points);
    static void SetLevelOpening(std::string_view gameName, int levelNumber);

    /// The first level of every task open, all others locked; unless that has been done.
    static void InitPlayerData();
};

}  // namespace vt::brain
