/*
 * Binds the arcade frame to Maglunt through a table of texts, keys and switches.
 */
#pragma once

#include "games/arcade/template/frame.h"

namespace vt::arcade {

// DailyRewardController reads and writes its time under next_gift, and shop_table hands coins and
// character on to the shop. A changed key leaves behind what players have stored under the old
// one.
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
};
// Has to be declared before anything instantiates OwnSounds for this copy, or the general template
// would be taken.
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
using MagluntUIManager = UIManager<maglunt_copy>;
using MagluntRewardUIController = RewardUIController;

}  // namespace vt::arcade
