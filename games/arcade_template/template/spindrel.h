/*
 * Sets up the shared arcade frame for one game: a constant record picks the options, and the
 * manager aliases are common templates given that record.
 */
#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::arcade {

// High score, coins, gift time and character have the same keys as in Trailkin's record; a changed
// key here parts the two games' stored values.
inline constexpr Copy spindrel_copy{
    .scene = "Spindrel",
    .high_score = "HIGHSCORE",
    .coins = "TOVRIC_COINS",
    .next_gift = "TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "TOVRIC_CURRENT_CHARACTER",
    .other_managers = InstanceRule::first_wins,
    .sounds_at_end = false,
    .gift_countdown = "奖励在 {} 发放！",
    .title_at_end = true,
};
// A base of SoundManager<spindrel_copy>, so it has to stand before that is first instantiated.
template <>
struct OwnSounds<spindrel_copy> {
    NamedSound explosion, collectItem;
};

using SpindrelGameState = RunState;
using SpindrelScoreManager = ScoreManager<spindrel_copy>;
using SpindrelCoinManager = CoinManager<spindrel_copy>;
using SpindrelSoundManager = SoundManager<spindrel_copy>;
using SpindrelDailyRewardController = DailyRewardController<spindrel_copy>;
using SpindrelCharacterManager = CharacterManager<spindrel_copy>;
using SpindrelCoinController = CoinController<spindrel_copy>;
using SpindrelCharacterScroller = Carousel<spindrel_copy>;
using SpindrelUIManager = UIManager<spindrel_copy>;
using SpindrelRewardUIController = RewardUIController;

}  // namespace vt::arcade
