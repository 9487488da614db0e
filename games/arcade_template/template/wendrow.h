/*
 * Sets up the shared arcade frame for a game that shows a picture beside its result. The record
 * sets the options of the common templates, and the UI manager overrides the opening and closing
 * of the characters' screen.
 */
#pragma once

#include "engine/model/environment.h"
#include "games/arcade_template/template/frame.h"

namespace vt::arcade {

// Only next_gift has its key in common with the records of Spindrel and Trailkin, so the wait for
// the gift is shared while scores, coins and switches stay apart. With sound_slot at 0.2, a sound
// of one second frees its slot after 0.2 seconds. At 60 frames a second, result_after leaves six
// frames for the picture, and Snapshot needs two.
inline constexpr Copy wendrow_copy{
    .scene = "Wendrow",
    .high_score = "Wendrow_HIGHSCORE",
    .coins = "Wendrow_TOVRIC_COINS",
    .next_gift = "TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "Wendrow_TOVRIC_CURRENT_CHARACTER",
    .music = "Wendrow_MusicPreference",
    .effects = "Wendrow_SoundPreference",
    .game_manager = InstanceRule::latest_wins,
    .sound_slot = 0.2f,
    .coin_rise = 0.125f,
    .coin_ends = true,
    .result_after = 0.1f,
    .gift_countdown = "奖励倒计时! {}",
    .shows_picture = true,
};
// A base of Wendrow_SoundManager, so it must come before that is instantiated.
template <>
struct OwnSounds<wendrow_copy> {
    NamedSound score, jump, wrong;
};

using Wendrow_GameState = RunState;
using Wendrow_ScoreManager = ScoreManager<wendrow_copy>;
using Wendrow_CoinManager = CoinManager<wendrow_copy>;
using Wendrow_SoundManager = SoundManager<wendrow_copy>;
using Wendrow_DailyRewardController = DailyRewardController<wendrow_copy>;
using Wendrow_CharacterManager = CharacterManager<wendrow_copy>;
using Wendrow_CoinController = CoinController<wendrow_copy>;
using Wendrow_CharacterScroller = Carousel<wendrow_copy>;
using Wendrow_RewardUIController = RewardUIController;
using Wendrow_ScreenshotSharer = ScreenshotSharer<wendrow_copy>;
using Wendrow_ShareUIController = ShareUIController;

/// Lights the balls from the front while one is chosen.
class Wendrow_UIManager : public UIManager<wendrow_copy> {
  public:
    Ref<Environment> DirectionalLight;

    void ShowCharacterSelectionScene() override;
    void CloseCharacterSelectionScene() override;
};

}  // namespace vt::arcade
