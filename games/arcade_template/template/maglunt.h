#pragma once

#include "games/arcade_template/template/frame.h"
#include "games/arcade_template/template/host_result.h"

namespace vt::arcade {

inline constexpr Copy maglunt_copy{
    .scene = "Maglunt",
    .high_score = "MQ_HIGHSCORE",
    .coins = "MagluntCoin",
    .next_gift = "MQ_TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "MQ_TOVRIC_CURRENT_CHARACTER",
    .plays_music = Copy::Music::always,
    .gift_countdown = "奖励在 {}",
    .gift_on_every_title = true,
    .has_settings = false,
    .leaves_characters = false,
    .blackens_locked = true,
    .characters_apart = 2,
};
template <>
struct OwnSounds<maglunt_copy> {
    NamedSound item, objectExplore;
};

using MagluntGameState = RunState;
using MagluntScoreManager = ScoreManager<maglunt_copy>;
using MagluntCoinManager = CoinManager<maglunt_copy>;
using MagluntSoundManager = SoundManager<maglunt_copy>;
using MagluntDailyRewardController = DailyRewardController<maglunt_copy>;
using MagluntCharacterManager = CharacterManager<maglunt_copy>;
using MagluntCharacterScroller = Carousel<maglunt_copy>;
using MagluntRewardUIController = RewardUIController;

/// Three buttons start the next run, each at a speed of its own, and every result goes to the host.
class MagluntUIManager : public UIManager<maglunt_copy> {
  public:
    /// The speed of the last chosen restart, which stays for later runs.
    static float chosen_speed();

    Ref<Object> restartBtn1;
    Ref<Object> restartBtn2;

    using UIManager<maglunt_copy>::RestartGame;
    void RestartGame(int index);
    void OpenSettleUI();

  protected:
    void add_own_parts() override;
    void ShowGameOverUI() override;

  private:
    HostResult result_;
};

}  // namespace vt::arcade
