#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::hover_craft {

inline constexpr arcade::Variant variant{
    .scene = "Maglunt",
    .high_score = "MQ_HIGHSCORE",
    .coins = "MagluntCoin",
    .next_gift = "MQ_TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "MQ_TOVRIC_CURRENT_CHARACTER",
    .plays_music = arcade::Variant::Music::always,
    .gift_countdown = "奖励在 {}",
    .gift_on_every_title = true,
    .has_settings = false,
    .leaves_characters = false,
    .blackens_locked = true,
    .characters_apart = 1.15f,
};

using MagluntGameState = arcade::RunState;
using MagluntScoreManager = arcade::ScoreManager<variant>;
using MagluntCoinManager = arcade::CoinManager<variant>;
using MagluntSoundManager = arcade::SoundManager<variant>;
using MagluntCharacterManager = arcade::CharacterManager<variant>;

}  // namespace vt::hover_craft

template <>
struct vt::arcade::OwnSounds<vt::hover_craft::variant> {
    NamedSound item, objectExplore;
};
