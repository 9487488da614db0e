/*
 * Fixes the racing game's settings at compile time and gives short names to the template classes
 * made from them.
 */
#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::racing {

// next_gift is a key in Preferences: under another one nothing is stored yet, so TimeUntilReward
// would give 0 and a gift would be ready at once.
inline constexpr arcade_template::Variant variant{
    .scene = "Brakkle",
    .high_score = "BKL_HIGHSCORE",
    .coins = "BKL_TOVRIC_COINS",
    .next_gift = "BKL_TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "BKL_TOVRIC_CURRENT_CHARACTER",
    .other_managers = arcade_template::InstanceRule::first_wins,
    .result_after = 1.2f,
    .gift_countdown = "奖励倒计时 {}",
    .shows_picture = true,
};

using BKL_ScoreManager = arcade_template::ScoreManager<variant>;
using BKL_CoinManager = arcade_template::CoinManager<variant>;
using BKL_SoundManager = arcade_template::SoundManager<variant>;
using BKL_CharacterManager = arcade_template::CharacterManager<variant>;
using BKL_CoinController = arcade_template::CoinController<variant>;
using BKL_CharacterScroller = arcade_template::Carousel<variant>;

}  // namespace vt::racing

template <>
struct vt::arcade_template::OwnSounds<vt::racing::variant> {
    NamedSound hitCar, hitGold;
};
