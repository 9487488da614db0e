#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::orbit {

inline constexpr arcade::Variant variant{
    .scene = "Spindrel",
    .high_score = "HIGHSCORE",
    .coins = "TOVRIC_COINS",
    .next_gift = "TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "TOVRIC_CURRENT_CHARACTER",
    .other_managers = arcade::InstanceRule::first_wins,
    .sounds_at_end = false,
    .gift_countdown = "奖励在 {} 发放！",
    .title_at_end = true,
};

using SpindrelGameState = arcade::RunState;
using SpindrelScoreManager = arcade::ScoreManager<variant>;
using SpindrelCoinManager = arcade::CoinManager<variant>;
using SpindrelSoundManager = arcade::SoundManager<variant>;
using SpindrelCharacterManager = arcade::CharacterManager<variant>;
using SpindrelCharacterScroller = arcade::Carousel<variant>;
using SpindrelUIManager = arcade::UIManager<variant>;

}  // namespace vt::orbit

template <>
struct vt::arcade::OwnSounds<vt::orbit::variant> {
    NamedSound explosion, collectItem;
};
