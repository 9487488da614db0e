/*
 * Shows the result of a solved level: the moves, the star, the progress towards a gift and, when
 * one is due, the opening of the gift box. OnShowing first puts everything back to rest, because
 * the popup is used again and an earlier animation may have been cut short. The parts then play
 * one after another by delays counted from the same moment, so a changed duration in one place
 * shifts what has to follow it. The gift runs as a named sequence, which lets ResetUI stop it.
 */
#include "games/level_packs/connect_dots/level_complete_popup.h"

#include <cmath>
#include <cstdio>

#include "games/level_packs/connect_dots/progress.h"
#include "games/level_packs/framework/sounds.h"

namespace vt::connect_dots {

using namespace level_packs;

namespace {

// Also part of the delay in OnShowing, which lets the bar wait until the star is done.
constexpr float star_seconds = 0.75f;

// Style and curve are set before Play, so the animation starts with them.
UIAnimation& start(UIAnimation& animation, UIAnimation::Style style, const Curve& curve = {}) {
    animation.style = style;
    animation.animationCurve = curve;
    animation.startOnFirstFrame = true;
    animation.Play();
    return animation;
}

/// Rises and comes into view, or only goes out of it.
void rise(Group& part, float height, float from, float to) {
    constexpr float seconds = 0.5f;
    start(UIAnimation::PositionY(part.need<Rect>(), height, seconds), UIAnimation::Style::EaseOut);
    start(UIAnimation::Alpha(part, from, to, seconds), UIAnimation::Style::EaseOut);
}

}  // namespace

// Remembers where the box rests, since opening it changes its position and scale. Must run before
// the first ResetUI, which goes back to these values.
void LinePuzzleGame_GiftBox::on_created() {
    parent_ = object().parent();
    scale_ = transform().local_scale();
    position_ = need<Rect>().position();
}

void LinePuzzleGame_GiftBox::ResetUI() {
    // Running animations go first, or they would write over the values set below.
    for (Object* part : {&object(), &giftTop->object(), &giftContainer->object(), &giftBase->object()})
        UIAnimation::DestroyAllAnimations(*part);
    object().set_parent(parent_.get(), false);
    transform().set_local_scale(scale_);
    need<Rect>().set_position(position_);
    for (const Ref<Group>& part : {giftBase, giftTop, giftContainer}) {
        part->opacity = 1;
        // At rest the base and the top are seen, while the content waits inside, switched off.
        part->object().set_active(part != giftContainer);
    }
    // Both were lifted by rise(), the top to 100 and the content to 300.
    for (const Ref<Group>& part : {giftTop, giftContainer}) part->need<Rect>().set_position({0, 0});
}

// Takes 2.65 seconds in all: the box moves to the middle in 1 second and rests for half of one,
// the top lifts off, then the content rises while the base fades. Expects the state that ResetUI
// leaves.
Sequence LinePuzzleGame_GiftBox::PlayOpenAnimation() {
    giftContainer->object().set_active(false);
    Rect& rect = need<Rect>();
    for (UIAnimation* animation : {&UIAnimation::PositionX(rect, 0, 1), &UIAnimation::PositionY(rect, 0, 1),
                                   &UIAnimation::ScaleX(rect, 1, 1), &UIAnimation::ScaleY(rect, 1, 1)})
        start(*animation, UIAnimation::Style::Custom, animCurve);
    co_await seconds(1.5f);
    rise(*giftTop, 100, 1, 0);
    // As long as rise() takes, so the top has faded out before it is switched off.
    co_await seconds(0.5f);
    giftTop->object().set_active(false);
    giftContainer->object().set_active(true);
    rise(*giftContainer, 300, 0, 1);
    co_await seconds(0.15f);
    start(UIAnimation::Alpha(*giftBase, 0, 0.5f), UIAnimation::Style::EaseOut);
    co_await seconds(0.5f);
    giftBase->object().set_active(false);
}

void LinePuzzleGame_LevelCompletePopup::OnShowing(const Data& inData) {
    // The data must hold a LevelComplete as its first entry; it is used without a check.
    const LevelComplete& done = *data_at<LevelComplete>(inData, 0);
    const int giftEvery = done.levels_for_gift;

    ResetUI();
    numMovesText->set_text("你完成了 " + emphasised(done.moves) + " 次移动!");
    SetupStarImage(done.earned_star, done.had_star, done.lines);
    // Just one of the two buttons is shown, as the last level of a pack has no next one.
    nextLevelButton->set_active(!done.last_of_pack);
    backToMenuButton->set_active(done.last_of_pack);

    const int from = done.completed_before % giftEvery;
    // With a gift every 25 levels, level 8 moves the bar from 7 to 8. Level 25 would give 25 % 25
    // = 0 and empty the bar, so with a gift the full 25 is taken. A level that is not a new
    // furthest leaves the bar where it was.
    const int to = !done.new_furthest ? from : done.gift ? giftEvery : done.level_number % giftEvery;
    const auto share = [giftEvery](int count) {
        return static_cast<float>(count) / static_cast<float>(giftEvery);
    };
    giftProgressText->set_text(std::to_string(to) + " / " + std::to_string(giftEvery));
    if (!done.new_furthest) return giftProgressBar->SetProgress(share(from));
    const float delay = animDuration + 0.25f + (done.earned_star ? star_seconds : 0);
    giftProgressBar->SetProgressAnimated(share(from), share(to), 0.5f, delay);
    // The bar needs 0.5 seconds from delay on, so the gift begins a quarter of a second after it
    // is full.
    if (done.gift) run(PlayGiftAwardedAnimation(delay + 0.75f), "gift");
}

/// The next level may be drawn while the popup still fades.
void LinePuzzleGame_LevelCompletePopup::OnHiding() {
    LinePuzzleGame_Popup::OnHiding();
    CG().takes_presses = false;
}

void LinePuzzleGame_LevelCompletePopup::ResetUI() {
    // Stopped before the box is reset, or the sequence could go on to start new animations on it.
    stop("gift");
    giftBox->ResetUI();
    UIAnimation::DestroyAllAnimations(starEarnedImage->object());
    starEarnedImage->transform().set_local_scale(1);
}

// A star from an earlier run is shown at once, without text or animation. Otherwise the text
// either announces the star or tells how many moves would earn it.
void LinePuzzleGame_LevelCompletePopup::SetupStarImage(bool earnedStar, bool alreadyEarnedStar,
                                                       int numMoveForStar) {
    starEarnedImage->opacity = earnedStar || alreadyEarnedStar ? 1 : 0;
    starInfoText->object().set_active(!alreadyEarnedStar);
    if (alreadyEarnedStar) return;
    starInfoText->set_text(earnedStar ? "你赢得了+1星!"
                                      : "完成这一关" + emphasised(numMoveForStar) + "次移动，赢得一颗星!");
    if (earnedStar) PlayStarEarnedAnimation();
}

void LinePuzzleGame_LevelCompletePopup::PlayStarEarnedAnimation() {
    Rect& star = starEarnedImage->need<Rect>();
    UIAnimation& x = UIAnimation::ScaleX(star, 1.5f, 1, star_seconds);
    UIAnimation& y = UIAnimation::ScaleY(star, 1.5f, 1, star_seconds);
    UIAnimation& shine = UIAnimation::Alpha(*starEarnedImage, 0, 1, star_seconds);
    // The star waits for animDuration, which the delay in OnShowing counts as well.
    for (UIAnimation* animation : {&x, &y, &shine}) animation->startDelay = animDuration;
    start(x, UIAnimation::Style::Custom, starEarnedAnimCurve);
    start(y, UIAnimation::Style::Custom, starEarnedAnimCurve);
    start(shine, UIAnimation::Style::EaseIn);
}

Sequence LinePuzzleGame_LevelCompletePopup::PlayGiftAwardedAnimation(float startDelay) {
    co_await seconds(startDelay);
    LinePuzzleGame_SoundManager::Instance()->Play("gift-awarded");
    co_await giftBox->PlayOpenAnimation();
}

std::string LinePuzzleGame_LevelCompletePopup::emphasised(int number) const {
    // Parts must lie between 0 and 1 to give two hex digits each: 0.5 becomes 127.5, is rounded to
    // 128 and written as 80.
    const auto byte = [](float part) { return static_cast<int>(std::lround(part * 255)); };
    // Room enough: the tags take 23 characters and an int at most 11.
    char text[64];
    std::snprintf(text, sizeof text, "<color=#%02X%02X%02X>%d</color>", byte(numMovesColor.r),
                  byte(numMovesColor.g), byte(numMovesColor.b), number);
    return text;
}

}  // namespace vt::connect_dots
