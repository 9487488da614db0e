#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/storage/record.h"
#include "games/level_packs/connect_dots/board.h"

namespace vt::connect_dots {

/// What the popup after a level has to tell.
struct LevelComplete {
    bool last_of_pack = false;
    int moves = 0;
    int lines = 0;  // with so many moves or fewer there is a star
    bool earned_star = false;
    bool had_star = false;
    bool new_furthest = false;
    bool gift = false;
    int completed_before = 0;  // levels of the pack
    int level_number = 0;
    int levels_for_gift = 1;
};

/// What the player has reached in all packs, and the boards in progress.
class Progress {
  public:
    int StarAmount = 0;
    int HintAmount = 0;
    int NumLevelsTillAd = 0;
    /// By level id. A board that is still in view keeps its own when the level is done.
    std::map<std::string, std::shared_ptr<LevelSaveData>> levelSaveDatas;

    bool IsLevelCompleted(const LinePuzzleGame_LevelData& level) const { return status(level) >= 0; }
    bool HasEarnedStar(const LinePuzzleGame_LevelData& level) const { return status(level) == 1; }
    /// The first level of a pack is open, and each one after those that are done.
    bool IsLevelLocked(const LinePuzzleGame_LevelData& level) const;
    bool IsPackLocked(const PackInfo& pack) const;
    int GetNumCompletedLevels(const PackInfo& pack) const;
    float GetPackProgress(const PackInfo& pack) const;

    /// Notes a solved level. Its board in progress goes: played again, it begins empty.
    LevelComplete complete(const PackInfo& pack, LinePuzzleGame_LevelData& level, int moves,
                           int levels_for_gift);

    Json Save() const;
    void Load(const Json& save);

  private:
    int status(const LinePuzzleGame_LevelData& level) const;
    int furthest(const std::string& pack) const;

    std::map<std::string, int> packNumStarsEarned_;  // kept for those who wrote it
    std::map<std::string, int> packLastCompletedLevel_;
    std::map<std::string, std::map<int, int>> packLevelStatuses_;  // 1: with its star, 0: without
};

}  // namespace vt::connect_dots
