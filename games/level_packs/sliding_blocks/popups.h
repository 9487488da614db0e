#pragma once

#include "engine/ui/button.h"
#include "games/level_packs/framework/popups.h"
#include "games/level_packs/framework/progress.h"
#include "games/level_packs/sliding_blocks/coin_animation_controller.h"
#include "games/level_packs/sliding_blocks/level_data.h"

namespace vt::sliding_blocks {

/// Offers a pack for coins. Closes with the pack when the player takes it.
class ShuntboxPurchasePackPopup : public level_packs::ShuntboxPopup {
  public:
    Ref<Label> packNameText;
    Ref<Label> amountText;

    void OnShowing(const level_packs::Data& inData) override;
    void confirm() { Hide(false, {packInfo}); }

  private:
    ShuntboxPackInfo* packInfo = nullptr;
};

/// What the popup after a level has to tell.
struct LevelComplete {
    bool newly_completed = false;
    bool had_star = false;
    bool earned_star = false;
    bool last_of_pack = false;
    int count_before = 0;  // of new levels since the last reward
    int count_after = 0;
    int levels_for_reward = 1;
    int coins = 0;  // of a reward
    int par = 0;
};

/// What a finished level has brought: its star, and coins after every so many new levels.
class ShuntboxLevelCompletePopup : public level_packs::ShuntboxPopup {
  public:
    Ref<Image> coinRewardObject;
    Ref<Button> nextLevelButton;
    Ref<Button> backToMenuButton;  // to the packs, after a pack's last level
    Ref<Button> backToListButton;  // to the levels
    Ref<Image> starImage;
    Ref<Object> starMessageContainer;
    Ref<Label> starMessageText;  // with {0} for the level's par
    level_packs::Curve starEarnedAnimCurve;
    Ref<level_packs::ShuntboxProgressBar> rewardProgressBar;
    Ref<Label> rewardProgressText;
    Ref<Group> rewardCoinContainer;
    Ref<Label> rewardCoinAmountText;
    Ref<ShuntboxCoinAnimationController> coinAnimationController;

    void Initialize() override;
    void OnShowing(const level_packs::Data& inData) override;
    void OnHiding(bool cancelled) override;

  private:
    void take_input(bool on);
    void PlayStarEarnedAnimation(float startDelay);
    Sequence AwardCoins(float startDelay, int amount);

    std::string originalMessageText;
};

}  // namespace vt::sliding_blocks
