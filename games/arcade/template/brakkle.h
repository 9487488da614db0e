/*
 * Fits the common arcade frame to one game: a table of its texts, storage keys and rules, and
 * short names for the frame's templates bound to that table.
 */
#pragma once

#include "games/arcade/template/frame.h"

namespace vt::arcade {

// The templates take this by reference as an argument, so its address is part of their types;
// inline gives all sources the same object and thus the same types. Members not named here keep
// the defaults of Copy.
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
using BKL_UIManager = UIManager<brakkle_copy>;
using BKL_RewardUIController = RewardUIController;
using BKL_ScreenshotSharer = ScreenshotSharer<brakkle_copy>;
using BKL_ShareUIController = ShareUIController;

}  // namespace vt::arcade
