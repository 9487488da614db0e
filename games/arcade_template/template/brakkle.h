/*
 * Ties the template classes to one set of settings, brakkle_copy, and declares the screens that go
 * with it. The settings come first because they are the template argument for the sounds, for most
 * aliases and for the base of BKL_UIManager. Four functions link those screens to the car, and the
 * game replaces their defaults.
 */
#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::arcade {

// inline makes this one object in the whole program, so all files that include the header name the
// same classes with it.
inline constexpr Copy brakkle_copy{
    .scene = "Brakkle",
    .high_score = "BKL_HIGHSCORE",
    .coins = "BKL_TOVRIC_COINS",
    .next_gift = "BKL_TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "BKL_TOVRIC_CURRENT_CHARACTER",
    .other_managers = InstanceRule::first_wins,
    .result_after = 1.2f,
    .gift_countdown = "奖励倒计时 {}",
    .shows_picture = true,
};
// A specialization has to be declared before anything would make the class from the general
// template, so it stands ahead of the aliases and of BKL_UIManager.
template <>
struct OwnSounds<brakkle_copy> {
    NamedSound hitCar, hitGold;
};

using BKL_GameState = RunState;
using BKL_ScoreManager = ScoreManager<brakkle_copy>;
using BKL_CoinManager = CoinManager<brakkle_copy>;
using BKL_SoundManager = SoundManager<brakkle_copy>;
using BKL_DailyRewardController = DailyRewardController<brakkle_copy>;
using BKL_CharacterManager = CharacterManager<brakkle_copy>;
using BKL_CoinController = CoinController<brakkle_copy>;
using BKL_CharacterScroller = Carousel<brakkle_copy>;
using BKL_RewardUIController = RewardUIController;
using BKL_ScreenshotSharer = ScreenshotSharer<brakkle_copy>;
using BKL_ShareUIController = ShareUIController;

/// Has the car's buttons, its speed, and two cards that show how to steer before the first run of all.
class BKL_UIManager : public UIManager<brakkle_copy> {
  public:
    // The car: the game ties them.
    std::function<float()> currentSpeed = [] { return 0.0f; };
    // Does nothing until the game ties it; with no default at all, calling it would throw
    // std::bad_function_call.
    std::function<void()> TurnLeftButton = [] {};
    std::function<void()> TurnRightButton = [] {};
    std::function<void()> TurnSpeedButton = [] {};

    Ref<Object> tutorial;
    Ref<Object> swipeLR;
    Ref<Object> swipeUp;
    Ref<Object> velocityBoard;
    Ref<Label> velocityText;
    Ref<Object> velocityNote;  // says that it is the highest speed of the run
    Ref<Object> SpeedBtn, LeftBtn, RightBtn;

    void ShowTutorial();
    void ShowSwipeup();
    void HideTutorial();

    void on_frame() override;

  protected:
    void add_own_parts() override;
    void Reset() override;
    void ShowStartUI() override;
    void ShowGameUI() override;
    void ShowGameOverUI() override;

  private:
    void show_car(bool on);

    float timeCount = 0;
    float maxSpeed = 0;
};

}  // namespace vt::arcade
