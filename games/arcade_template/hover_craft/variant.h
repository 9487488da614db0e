/*
 * Fixes the template's settings for this game at compile time and builds the template's managers
 * from them, so that the four manager aliases share one set of keys and switches.
 */
#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::hover_craft {

inline constexpr arcade_template::Variant variant{
    .scene = "Maglunt",
    .high_score = "MQ_HIGHSCORE",
    .coins = "MagluntCoin",
    .next_gift = "MQ_TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "MQ_TOVRIC_CURRENT_CHARACTER",
    .plays_music = arcade_template::Variant::Music::always,
    .gift_countdown = "奖励在 {}",
    .gift_on_every_title = true,
    .has_settings = false,
    .leaves_characters = false,
    .blackens_locked = true,
    .characters_apart = 1.15f,
};

using MagluntGameState = arcade_template::RunState;
using MagluntScoreManager = arcade_template::ScoreManager<variant>;
using MagluntCoinManager = arcade_template::CoinManager<variant>;
using MagluntSoundManager = arcade_template::SoundManager<variant>;
using MagluntCharacterManager = arcade_template::CharacterManager<variant>;

}  // namespace vt::hover_craft

// Has to be declared before anything instantiates OwnSounds for this variant, so it stands beside
// the variant itself. A specialization also can't be written inside the game's own namespace,
// which is why that is closed first.
template <>
struct vt::arcade_template::OwnSounds<vt::hover_craft::variant> {
    NamedSound item, objectExplore;
};
