/*
 * Connects the screens to the managers of one variant. Events come in from the managers: a change
 * of run state opens the game screen or, after a delay, the result. Button handlers go the other
 * way and call the managers through their Instance pointers. Between the two, on_frame copies
 * scores and coins to the screen, and the gift time and switches while their parts are visible.
 * The coin manager's instance must exist when on_created runs, because the reward callback takes
 * the shop from it there.
 */
#pragma once

#include "games/arcade_template/template/coin_manager.h"
#include "games/arcade_template/template/daily_reward_controller.h"
#include "games/arcade_template/template/game_manager.h"
#include "games/arcade_template/template/screens.h"
#include "games/arcade_template/template/screenshot_sharer.h"

namespace vt::arcade_template {

/// Shows the screens as the run goes, and takes the buttons to the managers. A game with more to show derives
/// its own and adds to ShowStartUI, ShowGameUI and ShowGameOverUI.
template <const Variant& variant>
class UIManager : public Screens {
  public:
    void StartGame() override {
        // The run begins a moment later: nothing may open over it meanwhile.
        menuButtons->set_active(false);
        dailyRewardBtn->set_active(false);
        GameManager<variant>::Instance->StartGame();
    }
    void RestartGame() override { GameManager<variant>::Instance->RestartGame(0.2f); }
    void ToggleSound() override { SoundManager<variant>::Instance->ToggleSound(); }
    void ToggleMusic() override { SoundManager<variant>::Instance->ToggleMusic(); }
    /// Whole fives.
    void GrabDailyReward() override {
        DailyRewardController<variant>& gift = *DailyRewardController<variant>::Instance;
        if (!gift.CanRewardNow()) return;
        // Integer division rounds down to a multiple of five: 23 / 5 * 5 gives 20, and a reward
        // below 5 gives 0.
        ShowRewardUI(gift.GetRandomReward() / 5 * 5);
        gift.ResetNextRewardTime();
    }

    void CloseCharacterSelectionScene() override {
        variant.leaves_characters ? Screens::CloseCharacterSelectionScene() : Scenes::reload();
    }

    void on_created() override {
        GameManager<variant>::GameStateChanged.tell(*this, [this](RunState state, RunState) {
            if (state == RunState::Playing) ShowGameUI();
            // A variant that shows the picture needs it ready by then: Snapshot is done two frames
            // after the run ends.
            if (state == RunState::GameOver) delay(variant.result_after, [this] { ShowGameOverUI(); });
        });
        ScoreManager<variant>::ScoreUpdated.tell(*this, [this](int) { show_new_score(); });
        unwrap_with_sounds();
    }
    void on_started() override {
        Reset();
        // A restart goes straight on to the next run, so the title is left out.
        if (!GameManager<variant>::isRestart()) ShowStartUI();
    }
    void on_frame() override {
        const ScoreManager<variant>& scores = *ScoreManager<variant>::Instance;
        show_values(scores.Score(), scores.HighScore(), CoinManager<variant>::Instance->Coins());
        if (dailyRewardBtn->active())
            show_gift(DailyRewardController<variant>::Instance->TimeUntilReward(), variant.gift_countdown);
        if (settingsUI->active()) {
            const SoundManager<variant>& sounds = *SoundManager<variant>::Instance;
            // The manager reports what is off and the switches show what is on, hence both
            // negations.
            show_switches(!sounds.IsSoundOff(), !sounds.IsMusicOff());
        }
    }

  protected:
    void ShowStartUI() override {
        Screens::ShowStartUI();
        if (variant.gift_on_every_title || GameManager<variant>::GameCount() == 0) ShowDailyRewardBtn();
    }
    void ShowGameOverUI() override {
        // Decided at compile time, so a variant without a picture doesn't instantiate
        // ScreenshotSharer here and needs no instance of it.
        if constexpr (variant.shows_picture)
            ShowShareUI(ScreenshotSharer<variant>::Instance->CapturedScreenshot());
        Screens::ShowGameOverUI();
        if (variant.title_at_end) title->set_active(true);
        if (ScoreManager<variant>::Instance->HasNewHighScore()) show_new_best();
        ShowDailyRewardBtn();
    }
    void ShowDailyRewardBtn() {
        if (!DailyRewardController<variant>::Instance->disable) show_gift_button();
    }

  private:
    void unwrap_with_sounds() {
        // The shop outlives the scene, and with it what is paid when the scene goes.
        rewardUI->add_coins = [shop = CoinManager<variant>::Instance->shop](int coins) {
            shop->earn(coins);
            // The event is static, so it can be told even when no coin manager is left; the
            // callback uses neither this nor an Instance.
            CoinManager<variant>::CoinsUpdated(shop->coins());
        };
        // Takes a pointer to a member instead of a sound: the manager is looked up at each play,
        // so the callback doesn't hold on to one that has been replaced.
        const auto play = [](NamedSound SoundManager<variant>::*sound) {
            return [sound] {
                SoundManager<variant>& sounds = *SoundManager<variant>::Instance;
                sounds.PlaySound(sounds.*sound);
            };
        };
        rewardUI->play_tick = play(&SoundManager<variant>::tick);
        rewardUI->play_rewarded = play(&SoundManager<variant>::rewarded);
    }
};

}  // namespace vt::arcade_template
