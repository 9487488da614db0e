#pragma once

#include "games/level_packs/connect_dots/levels.h"
#include "games/level_packs/framework/bundle_screen.h"
#include "games/level_packs/framework/level_list_screen.h"
#include "games/level_packs/framework/progress.h"
#include "hub/chrome/ugui_settlement.h"

/// The screens outside the game, their lists and the bar above them.
namespace vt::connect_dots {

class LinePuzzleGame_MainScreen : public level_packs::LinePuzzleGame_Screen {};

/// A pack in the list: how far it has come, or how many stars open it.
class LinePuzzleGame_PackListItem : public level_packs::LinePuzzleGame_ClickableListItem {
  public:
    Ref<Label> nameText;
    Ref<Label> descriptionText;
    Ref<level_packs::LinePuzzleGame_ProgressBar> progressBarContainer;
    Ref<Label> progressText;
    Ref<Object> lockedContainer;
    Ref<Object> starsLockedContainer;
    Ref<Label> starAmountText;
    Ref<Image> emblem;

    void Setup(const PackInfo& packInfo);
};

class LinePuzzleGame_BundleScreen : public level_packs::BundleScreen<level_packs::LinePuzzleGame_Screen> {
  public:
    std::vector<level_packs::ObjectTemplate> pack_items;  // for each bundle

  protected:
    int bundle_count() const override;
    std::string bundle_name(int bundle) const override;
    level_packs::ObjectTemplate item_template(int bundle) const override { return pack_items[bundle]; }
    void selected(int bundle) override;
    void fill(int bundle, level_packs::ObjectPool& items, Object& container) override;

  private:
    void OnPackItemSelected(PackInfo& packInfo);
};

/// A level in the list, with one of four signs.
class LinePuzzleGame_LevelListItem
    : public level_packs::LinePuzzleGame_RecyclableListItem<LinePuzzleGame_LevelData*> {
  public:
    Ref<Label> levelNumberText;
    Ref<Object> starIcon;
    Ref<Object> completeIcon;
    Ref<Object> lockedIcon;
    Ref<Object> playIcon;

    void Initialize(LinePuzzleGame_LevelData* const&) override {}
    void Setup(LinePuzzleGame_LevelData* const& levelData) override;
    void Removed() override {}
};

class LinePuzzleGame_LevelListScreen
    : public level_packs::LevelListScreen<level_packs::LinePuzzleGame_Screen, PackInfo,
                                          LinePuzzleGame_LevelData> {
  public:
    void Initialize() override;

  protected:
    std::vector<LinePuzzleGame_LevelData*> levels_of(PackInfo& packInfo) override;
    void OnLevelListItemClicked(PackInfo& packInfo, LinePuzzleGame_LevelData& levelData) override;
};

/// The way back, where one is, the stars, and the hub's result panel.
class LinePuzzleGame_TopBar : public Component {
  public:
    Ref<Group> backButton;
    Ref<Label> headerText;
    Ref<Label> starAmountText;
    Ref<UGUI_Settlement> Settlement;

    void OpenSettlement();

    void on_started() override;

  private:
    void OnSwitchingScreens(const std::string& fromScreenId, const std::string& toScreenId);
    void UpdateHeaderText(const std::string& toScreenId);
    void OnLevelStarted();
    void UpdateStarsText();

    const BundleInfo* selectedBundleInfo = nullptr;
};

}  // namespace vt::connect_dots
