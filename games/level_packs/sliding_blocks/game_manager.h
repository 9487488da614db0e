#pragma once

#include <map>
#include <memory>
#include <set>

#include "games/level_packs/framework/events.h"
#include "games/level_packs/framework/saves.h"
#include "games/level_packs/sliding_blocks/level_save_data.h"

namespace vt::sliding_blocks {

/// What the parts of the game tell each other.
class ShuntboxGameEventManager : public level_packs::ShuntboxEventManager<ShuntboxGameEventManager> {
  public:
    static constexpr const char* BundleSelected = "BundleSelected";
    static constexpr const char* PackSelected = "PackSelected";
    static constexpr const char* ActiveLevelCompleted = "ActiveLevelCompleted";
    static constexpr const char* LevelStarted = "LevelStarted";

  protected:
    const level_packs::EventDataTypes& GetEventDataTypes() const override;
};

inline constexpr const char* coins_id = "Shuntboxcoins";
inline constexpr const char* stars_id = "Shuntboxstars";

/// The player's progress: which packs and levels are open, which stars were earned, and the level in play.
class ShuntboxGameManager : public level_packs::ShuntboxSaveableManager<ShuntboxGameManager> {
  public:
    std::vector<ShuntboxBundleInfo> bundleInfos;
    int hintCoinCost = 50;
    int numLevelsForReward = 10;  // newly completed ones
    int numCoinsRewarded = 100;
    int numLevelsBetweenAds = 0;

    std::vector<ShuntboxBundleInfo>& BundleInfos() { return bundleInfos; }
    int HintCoinCost() const { return hintCoinCost; }
    ShuntboxPackInfo* ActivePackInfo() const { return activePackInfo; }
    ShuntboxLevelData* ActiveLevelData() const { return activeLevelData; }
    ShuntboxLevelSaveData* ActiveLevelSaveData() const { return activeLevelSaveData.get(); }
    bool IsActiveDataAvailable() const { return activePackInfo && activeLevelData && activeLevelSaveData; }
    int NumLevelsCompleted() const { return numLevelsCompleted; }
    int NumLevelsTillAd() const { return numLevelsTillAd; }
    double LastAdTimestamp() const { return lastAdTimestamp; }

    /// Shows the level on the game screen. One that can't be read does not open.
    void StartLevel(ShuntboxPackInfo& packInfo, ShuntboxLevelData& levelData);
    void NextLevel();
    /// Buys the hint of the level in play, once.
    bool TryUseHint();

    bool IsPackLocked(const ShuntboxPackInfo& packInfo) const;
    bool TryUnlockPackWithCoins(const ShuntboxPackInfo& packInfo);
    bool IsLevelLocked(const ShuntboxLevelData& levelData) const;
    bool IsLevelCompleted(const ShuntboxLevelData& levelData) const;
    bool HasEarnedStar(const ShuntboxLevelData& levelData) const {
        return starsEarned.contains(levelData.Id());
    }
    int GetNumCompletedLevels(const ShuntboxPackInfo& packInfo) const;
    float GetPackProgress(const ShuntboxPackInfo& packInfo) const;

    std::string SaveId() const override { return "game"; }
    Json Save() override;
    void LoadSaveData(bool exists, const Json& saveData) override;

    void on_created() override;

  private:
    using LevelState = std::shared_ptr<ShuntboxLevelSaveData>;

    /// -1 when none is.
    int last_completed(const std::string& packId) const;
    LevelState GetLevelSaveData(ShuntboxLevelData& levelData);
    LevelState CreateLevelSaveData(ShuntboxLevelData& levelData);
    /// Whether the level in play can still be played: a finished one can't.
    bool in_play() const;
    void SetLevelComplete(const ShuntboxLevelData& levelData);
    void OnActiveLevelCompleted();
    void OnLevelCompletePopupClosed(const level_packs::Data& data);

    std::set<std::string> unlockedPacks;
    std::set<std::string> starsEarned;
    std::map<std::string, int> packLastCompletedLevel;
    std::map<std::string, LevelState> levelSaveDatas;  // of levels that were started and not completed
    ShuntboxPackInfo* activePackInfo = nullptr;
    ShuntboxLevelData* activeLevelData = nullptr;
    LevelState activeLevelSaveData;
    int numLevelsCompleted = 0;  // new ones, since the last reward
    int numLevelsTillAd = 0;
    double lastAdTimestamp = 0;
};

}  // namespace vt::sliding_blocks
