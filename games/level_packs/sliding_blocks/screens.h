// The screens of the sliding-block puzzle, their lists and the bar above them.
#pragma once

#include "games/level_packs/framework/bundle_screen.h"
#include "games/level_packs/framework/events.h"
#include "games/level_packs/framework/level_list_screen.h"
#include "games/level_packs/framework/progress.h"
#include "games/level_packs/sliding_blocks/game_area.h"

namespace vt::sliding_blocks {

class ShuntboxMainScreen : public level_packs::ShuntboxScreen {};

/// A pack in the list of its bundle: how far it has come, or what opens it.
class ShuntboxPackListItem : public level_packs::ShuntboxClickableListItem {
  public:
    Ref<Label> nameText;
    Ref<Label> descriptionText;
    Ref<level_packs::ShuntboxProgressBar> progressBarContainer;
    Ref<Label> progressText;
    Ref<Object> lockedContainer;
    Ref<Object> coinsLockedContainer;
    Ref<Object> starsLockedContainer;
    Ref<Label> coinsUnlockAmountText;
    Ref<Label> starsUnlockAmountText;
    Ref<Object> emblem;  // bears the pack's last board, small

    void Setup(ShuntboxPackInfo& packInfo);

  private:
    void draw_emblem(ShuntboxPackInfo& packInfo);
};

/// The packs of one bundle at a time.
class ShuntboxBundleScreen : public level_packs::BundleScreen<level_packs::ShuntboxScreen> {
  public:
    void Initialize() override;

  protected:
    int bundle_count() const override;
    std::string bundle_name(int bundle) const override;
    level_packs::ObjectTemplate item_template(int bundle) const override;
    void selected(int bundle) override;
    void fill(int bundle, level_packs::ObjectPool& items, Object& container) override;

  private:
    void OnPackItemSelected(ShuntboxPackInfo& packInfo);
    void open(ShuntboxPackInfo& packInfo);
    void OnPurchasePackPopupClosed(bool cancelled, const level_packs::Data& outData);
};

class ShuntboxLevelListItem : public level_packs::ShuntboxRecyclableListItem<ShuntboxLevelData*> {
  public:
    std::string levelNumberPrefix = "关卡 ";
    Ref<Label> levelNumberText;
    Ref<Object> starBlankImage;
    Ref<Object> starImage;
    Ref<Object> lockedIcon;

    void Initialize(ShuntboxLevelData* const&) override {}
    void Setup(ShuntboxLevelData* const& levelData) override;
    void Removed() override {}
};

/// The levels of one pack.
class ShuntboxLevelListScreen
    : public level_packs::LevelListScreen<level_packs::ShuntboxScreen, ShuntboxPackInfo, ShuntboxLevelData> {
  public:
    void Initialize() override;

  protected:
    std::vector<ShuntboxLevelData*> levels_of(ShuntboxPackInfo& packInfo) override;
    void OnLevelListItemClicked(ShuntboxPackInfo& packInfo, ShuntboxLevelData& levelData) override;
};

/// The board with its controls.
class ShuntboxGameScreen : public level_packs::ShuntboxScreen {
  public:
    Ref<ShuntboxGameArea> gameArea;
    Ref<Label> hintCostText;

    void Initialize() override;
    void OnHintClicked();
};

/// The way back, and the number of the level in play.
class ShuntboxTopBar : public Component {
  public:
    Ref<Group> backButton;
    Ref<Label> headerText;

    void on_started() override;

  private:
    void switching(const std::string& from, const std::string& to);
    void OnLevelStarted();
};

}  // namespace vt::sliding_blocks
