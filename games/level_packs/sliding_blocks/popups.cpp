/*
 * Fills the purchase popup and runs the popup after a level: star, progress bar and coins, one
 * after the other. OnShowing first undoes what an earlier showing may have left, then schedules
 * the animations by adding up one delay. When a reward is due, the buttons stay off until
 * AwardCoins has seen the last coin land. OnHiding can cut all this short.
 */
#include "games/level_packs/sliding_blocks/popups.h"

#include "games/level_packs/framework/currencies.h"
#include "games/level_packs/sliding_blocks/game_manager.h"

namespace vt::sliding_blocks {

using namespace level_packs;

void ShuntboxPurchasePackPopup::OnShowing(const Data& inData) {
    // Keeps the caller's pointer, not a copy, so the pack has to outlive the popup; confirm hands
    // on the same pointer.
    packInfo = *data_at<ShuntboxPackInfo*>(inData, 1);
    packNameText->text = packInfo->packName;
    amountText->text = std::to_string(packInfo->unlockAmount);
}

void ShuntboxLevelCompletePopup::Initialize() {
    ShuntboxPopup::Initialize();
    // Taken before the first showing, since OnShowing overwrites the label.
    originalMessageText = starMessageText->text;
}

void ShuntboxLevelCompletePopup::OnShowing(const Data& inData) {
    const LevelComplete& done = *data_at<LevelComplete>(inData, 0);

    // A popup that was hidden during a reward may have left its buttons off.
    take_input(true);
    coinAnimationController->ResetUI();
    coinRewardObject->object().set_active(true);
    // A fade still running would overwrite the opacity set next.
    UIAnimation::DestroyAllAnimations(rewardCoinContainer->object());
    rewardCoinContainer->opacity = 1;
    nextLevelButton->object().set_active(!done.last_of_pack);
    backToMenuButton->object().set_active(done.last_of_pack);
    rewardCoinAmountText->text = "x" + std::to_string(done.coins);
    rewardProgressText->text =
        std::to_string(done.count_after) + " / " + std::to_string(done.levels_for_reward);

    const bool star = done.had_star || done.earned_star;
    starMessageContainer->set_active(!star);
    starImage->set_enabled(star);
    // With animDuration at 0.6 the star starts at 0.85 and takes 0.75. For a newly completed level
    // the bar then waits until 1.85, fills until 2.35, and the coins follow at 2.6. Without a new
    // star the bar starts at 0.85.
    float delay = animDuration + 0.25f;
    if (done.earned_star) {
        PlayStarEarnedAnimation(delay);
        if (done.newly_completed) delay += 1;
    } else if (done.had_star) {
        // An earlier star animation may have stopped halfway, leaving the star large or
        // transparent.
        UIAnimation::DestroyAllAnimations(starImage->object());
        starImage->tint = starImage->tint.with_alpha(1);
        starImage->transform().set_local_scale(1);
    } else {
        std::string message = originalMessageText;
        if (const auto blank = message.find("{0}"); blank != std::string::npos)
            message.replace(blank, 3, std::to_string(done.par));
        starMessageText->text = message;
    }

    const auto share = [&](int count) {
        // Divides as floats, since 3 of 10 would be 0 in integers. levels_for_reward must not be
        // 0.
        return static_cast<float>(count) / static_cast<float>(done.levels_for_reward);
    };
    if (!done.newly_completed) return rewardProgressBar->SetProgress(share(done.count_before));
    constexpr float RewardProgressAnimDuration = 0.5f;
    rewardProgressBar->SetProgressAnimated(share(done.count_before), share(done.count_after),
                                           RewardProgressAnimDuration, delay);
    if (done.count_after < done.levels_for_reward) return;
    take_input(false);
    run(AwardCoins(delay + 0.75f, done.coins));
}

void ShuntboxLevelCompletePopup::take_input(bool on) {
    for (const Ref<Button>& button : {nextLevelButton, backToMenuButton, backToListButton})
        button->set_interactable(on);
}

void ShuntboxLevelCompletePopup::PlayStarEarnedAnimation(float startDelay) {
    constexpr float StarEarnedAnimDuration = 0.75f;
    UIAnimation& x = UIAnimation::ScaleX(starImage->rect(), 2, 1, StarEarnedAnimDuration);
    UIAnimation& y = UIAnimation::ScaleY(starImage->rect(), 2, 1, StarEarnedAnimDuration);
    // Only the hue matters: both ends of the fade set their own alpha.
    const Color color = starImage->tint;
    UIAnimation& shine =
        UIAnimation::Color(*starImage, color.with_alpha(0), color.with_alpha(1), StarEarnedAnimDuration);
    for (UIAnimation* scale : {&x, &y}) {
        scale->style = UIAnimation::Style::Custom;
        scale->animationCurve = starEarnedAnimCurve;
    }
    shine.style = UIAnimation::Style::EaseIn;
    for (UIAnimation* animation : {&x, &y, &shine}) {
        animation->startDelay = startDelay;
        animation->startOnFirstFrame = true;
        animation->Play();
    }
}

Sequence ShuntboxLevelCompletePopup::AwardCoins(float startDelay, int amount) {
    co_await seconds(startDelay);
    UIAnimation::Alpha(*rewardCoinContainer, 0, 1).Play();
    co_await seconds(1);
    coinRewardObject->object().set_active(false);
    coinAnimationController->Play(*coinRewardObject, amount, [this](int landed, int all) {
        if (landed == all) take_input(true);
    });
}

void ShuntboxLevelCompletePopup::OnHiding(bool cancelled) {
    ShuntboxPopup::OnHiding(cancelled);
    CG().takes_presses = false;  // the next level may begin at once
    // Comes before ResetUI, or an AwardCoins still waiting could send off its coins after the
    // reset.
    stop_all();
    coinAnimationController->ResetUI();
    // The coin label doesn't follow the balance by itself, as build_counters turns that off, so it
    // is brought up to date even if the coins never landed.
    ShuntboxCurrencyManager::Instance()->UpdateCurrencyText(coins_id, -1);
}

}  // namespace vt::sliding_blocks
