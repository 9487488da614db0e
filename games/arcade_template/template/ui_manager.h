#pragma once

#include "games/arcade_template/template/coin_manager.h"
#include "games/arcade_template/template/daily_reward_controller.h"
#include "games/arcade_template/template/game_manager.h"
#include "games/arcade_template/template/screens.h"
#include "games/arcade_template/template/screenshot_sharer.h"

namespace vt::arcade {

/// Shows the screens as the run goes, and takes the buttons to the managers. A game with more to show derives
/// its own and adds to ShowStartUI, ShowGameUI and ShowGameOverUI.
template <const Copy& copy>
class UIManager : public Screens {
  public:
    void StartGame() override { GameManager<copy>::Instance->StartGame(); }
    void RestartGame() override { GameManager<copy>::Instance->RestartGame(0.2f); }
    void ToggleSound() override { SoundManager<copy>::Instance->ToggleSound(); }
    void ToggleMusic() override { SoundManager<copy>::Instance->ToggleMusic(); }
    /// Whole fives.
    void GrabDailyReward() override {
        DailyRewardController<copy>& gift = *DailyRewardController<copy>::Instance;
        if (!gift.CanRewardNow()) return;
        ShowRewardUI(gift.GetRandomReward() / 5 * 5);
        gift.ResetNextRewardTime();
    }

    void CloseCharacterSelectionScene() override {
        copy.leaves_characters ? Screens::CloseCharacterSelectionScene() : Scenes::reload();
    }

    void on_created() override {
        GameManager<copy>::GameStateChanged.tell(*this, [this](RunState state, RunState) {
            if (state == RunState::Playing) ShowGameUI();
            if (state == RunState::GameOver) delay(copy.result_after, [this] { ShowGameOverUI(); });
        });
        ScoreManager<copy>::ScoreUpdated.tell(*this, [this](int) { show_new_score(); });
        unwrap_with_sounds();
    }
    void on_started() override {
        Reset();
        if (!GameManager<copy>::isRestart()) ShowStartUI();
    }
    void on_frame() override {
        const ScoreManager<copy>& scores = *ScoreManager<copy>::Instance;
        show_values(scores.Score(), scores.HighScore(), CoinManager<copy>::Instance->Coins());
        if (dailyRewardBtn->active())
            show_gift(DailyRewardController<copy>::Instance->TimeUntilReward(), copy.gift_countdown);
        if (settingsUI->active()) {
            const SoundManager<copy>& sounds = *SoundManager<copy>::Instance;
            show_switches(!sounds.IsSoundOff(), !sounds.IsMusicOff());
        }
    }

  protected:
    void ShowStartUI() override {
        Screens::ShowStartUI();
        if (copy.gift_on_every_title || GameManager<copy>::GameCount() == 0) ShowDailyRewardBtn();
    }
    void ShowGameOverUI() override {
        if constexpr (copy.shows_picture) ShowShareUI(ScreenshotSharer<copy>::Instance->CapturedScreenshot());
        Screens::ShowGameOverUI();
        if (copy.title_at_end) title->set_active(true);
        if (ScoreManager<copy>::Instance->HasNewHighScore()) show_new_best();
        ShowDailyRewardBtn();
    }
    void ShowDailyRewardBtn() {
        if (!DailyRewardController<copy>::Instance->disable) show_gift_button();
    }

  private:
    void unwrap_with_sounds() {
        // The shop outlives the scene, and with it what is paid when the scene goes.
        rewardUI->add_coins = [shop = CoinManager<copy>::Instance->shop](int coins) {
            shop->earn(coins);
            CoinManager<copy>::CoinsUpdated(shop->coins());
        };
        const auto play = [](NamedSound SoundManager<copy>::*sound) {
            return [sound] {
                SoundManager<copy>& sounds = *SoundManager<copy>::Instance;
                sounds.PlaySound(sounds.*sound);
            };
        };
        rewardUI->play_tick = play(&SoundManager<copy>::tick);
        rewardUI->play_rewarded = play(&SoundManager<copy>::rewarded);
    }
};

}  // namespace vt::arcade
