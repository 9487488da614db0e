// What the player has reached and bought.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/picture.h"

namespace vt::twin_ball {

constexpr int character_count = 20;
constexpr int last_level = 500;

struct PR_CharacterInfo {
    std::string id;
    bool isUnlocked = false;
    int price = 0;  // the shop takes twice as much
    bool isSelected = false;
};

struct PR_LevelItem {
    std::string Id;
    int Value = 0;
    bool IsLocked = true;  // until it has been finished once
};

/// The record as it is stored.
struct PR_GameInfo {
    int coins = 0;
    int highScore = 0;
    int timesPlay = 0;
    int lastGameMode = 7;  // the one in which the balls split
    std::vector<PR_CharacterInfo> charInfos;
    std::string currentCharId = "1";
    int currentMission = 0;
    std::vector<PR_LevelItem> splitLevels;
};

/// The record, and the keys beside it that hold the same.
struct PR_SaveLoad {
    static inline PR_GameInfo savedGame;

    static void LoadSavedGame();
    static void SaveGame(float score);
    static void SaveGameInfo();

    static void SaveCoin();
    /// Only a score above the best one that was there when the scene began.
    static void SaveScore(float score);
    static void SaveActiveLevel(int level);
    static int GetActiveLevel();
    /// The highest level that was finished.
    static void SaveCurrentLevel(int level);
    static int GetCurrentLevel();
    static void SaveCurrentCharId(const std::string& id);
    static void SaveIncrDieTimes();
    static void SaveLastScene(const std::string& scene);

    static void UnlockCharacter(const std::string& id);
    static void UnlockLevel(int level);

    /// The chosen character's, out of one for each; the first where the id names none.
    static std::shared_ptr<const Picture> GetCurrentCharSprite(
        const std::vector<std::shared_ptr<const Picture>>& sprites);
};

}  // namespace vt::twin_ball
