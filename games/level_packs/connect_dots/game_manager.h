/*
 * Declares the component that joins the grid, the stored progress and the level buttons. The
 * public questions about locks, stars and packs go to progress_, with the unlock switches applied
 * on top, so the stored progress itself stays unchanged by them. References to the grid, label and
 * buttons have to be filled in before on_created and StartLevel use them.
 */
#pragma once

#include "games/level_packs/connect_dots/game_grid.h"
#include "games/level_packs/connect_dots/progress.h"
#include "games/level_packs/framework/events.h"
#include "games/level_packs/framework/saves.h"

namespace vt::connect_dots {

/// Starts levels, judges those that are solved, and keeps what the player has reached.
class LinePuzzleGame_GameManager
    : public level_packs::LinePuzzleGame_SingletonComponent<LinePuzzleGame_GameManager>,
      public level_packs::LinePuzzleGame_ISaveable {
  public:
    /// After the save manager and the sounds.
    static constexpr int run_order = -100;

    std::vector<BundleInfo> bundleInfos;
    // Given only where no save was found.
    int startingHints = 5;
    int numLevelsForGift = 25;
    // What NumLevelsTillAd is set to without a save, and again when a level starts while it is
    // below 1.
    int numLevelsBetweenAds = 3;
    Ref<LinePuzzleGame_GameGrid> gameGrid;
    Ref<Label> hintAmountText;
    Ref<Button> lastLevelButton;
    Ref<Button> nextLevelButton;

    // For trying things out.
    bool unlockAllPacks = false;
    bool unlockAllLevels = false;
    bool freeHints = false;
    // Above 0 it replaces the saved number of stars each time this component is created.
    int startingStars = 0;

    const std::vector<BundleInfo>& BundleInfos() const { return bundleInfos; }
    // Null until the first level has started.
    const PackInfo* ActivePackInfo() const { return activePackInfo; }
    LinePuzzleGame_LevelData* ActiveLevelData() const { return activeLevelData; }
    int StarAmount() const { return progress_.StarAmount; }
    int HintAmount() const { return progress_.HintAmount; }

    void StartLevel(PackInfo& packInfo, LinePuzzleGame_LevelData& levelData);
    void NextLevel() { start_neighbour(1); }
    void LastLevel() { start_neighbour(-1); }
    void ShowHint();

    bool IsLevelCompleted(const LinePuzzleGame_LevelData& level) const {
        return progress_.IsLevelCompleted(level);
    }
    bool HasEarnedStar(const LinePuzzleGame_LevelData& level) const { return progress_.HasEarnedStar(level); }
    // The switch only changes the answer here; turned off again, the locks are as progress_ has
    // them.
    bool IsLevelLocked(const LinePuzzleGame_LevelData& level) const {
        return !unlockAllLevels && progress_.IsLevelLocked(level);
    }
    bool IsPackLocked(const PackInfo& pack) const { return !unlockAllPacks && progress_.IsPackLocked(pack); }
    int GetNumCompletedLevels(const PackInfo& pack) const { return progress_.GetNumCompletedLevels(pack); }
    float GetPackProgress(const PackInfo& pack) const { return progress_.GetPackProgress(pack); }

    std::string SaveId() const override { return "game"; }
    Json Save() override { return progress_.Save(); }

    void on_created() override;
    void on_application_pause(bool paused) override;

  private:
    bool LoadSave();
    void OnActiveLevelComplete(int moves);
    void OnLevelCompletePopupClosed(const level_packs::Data& data);
    void start_neighbour(int step);
    // The result points into the pack's own list of levels, so it holds only while that list is
    // not resized.
    LinePuzzleGame_LevelData* neighbour(int step) const;
    void show_hints();  // how many are left
    void show_level_buttons();

    Progress progress_;
    // Neither pointer owns anything. StartLevel sets both together, which is why neighbour()
    // checks only the level before it uses the pack.
    PackInfo* activePackInfo = nullptr;
    LinePuzzleGame_LevelData* activeLevelData = nullptr;
};

}  // namespace vt::connect_dots
