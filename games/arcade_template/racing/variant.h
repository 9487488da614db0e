#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::racing {

inline constexpr arcade::Variant variant{
    .scene = "Brakkle",
    .high_score = "BKL_HIGHSCORE",
    .coins = "BKL_TOVRIC_COINS",
    .next_gift = "BKL_TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "BKL_TOVRIC_CURRENT_CHARACTER",
    .other_managers = arcade::InstanceRule::first_wins,
    .result_after = 1.2f,
    .gift_countdown = "奖励倒计时 {}",
    .shows_picture = true,
};

using BKL_ScoreManager = arcade::ScoreManager<variant>;
using BKL_CoinManager = arcade::CoinManager<variant>;
using BKL_SoundManager = arcade::SoundManager<variant>;
using BKL_CharacterManager = arcade::CharacterManager<variant>;
using BKL_CoinController = arcade::CoinController<variant>;
using BKL_CharacterScroller = arcade::Carousel<variant>;

}  // namespace vt::racing

template <>
struct vt::arcade::OwnSounds<vt::racing::variant> {
    NamedSound hitCar, hitGold;
};
