#pragma once

#include "games/level_packs/framework/popups.h"
#include "games/level_packs/framework/progress.h"

namespace vt::connect_dots {

/// A present on the way to the next free hint: it opens in the middle of its card, and a bulb rises out of
/// it.
class LinePuzzleGame_GiftBox : public Component {
  public:
    Ref<Group> giftBase;
    Ref<Group> giftTop;
    Ref<Group> giftContainer;  // what is inside
    level_packs::Curve animCurve;

    void ResetUI();
    Sequence PlayOpenAnimation();

    void on_created() override;

  private:
    Ref<Object> parent_;
    vec3 scale_{1};
    vec2 position_{0};
};

/// What a solved level has brought, and where to go from there.
class LinePuzzleGame_LevelCompletePopup : public level_packs::LinePuzzleGame_Popup {
  public:
    Ref<Label> numMovesText;
    Color numMovesColor;
    Ref<Group> starEarnedImage;
    Ref<Label> starInfoText;
    level_packs::Curve starEarnedAnimCurve;
    Ref<Object> nextLevelButton;
    Ref<Object> backToMenuButton;
    Ref<level_packs::LinePuzzleGame_ProgressBar> giftProgressBar;
    Ref<Label> giftProgressText;
    Ref<LinePuzzleGame_GiftBox> giftBox;

    void OnShowing(const level_packs::Data& inData) override;
    void OnHiding() override;

  private:
    void ResetUI();
    void SetupStarImage(bool earnedStar, bool alreadyEarnedStar, int numMoveForStar);
    void PlayStarEarnedAnimation();
    Sequence PlayGiftAwardedAnimation(float startDelay);
    std::string emphasised(int number) const;
};

}  // namespace vt::connect_dots
