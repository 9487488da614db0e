/*
 * Describes this game to the shared arcade template as one compile-time value. The aliases pass
 * that value as a template argument, so each names the shared class as configured here, and
 * OwnSounds is specialised for the same value.
 */
#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::curved_track {

// The designated initialisers must keep the order in which Variant declares its fields.
inline constexpr arcade_template::Variant variant{
    .scene = "Wendrow",
    .high_score = "Wendrow_HIGHSCORE",
    .coins = "Wendrow_TOVRIC_COINS",
    .next_gift = "TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "Wendrow_TOVRIC_CURRENT_CHARACTER",
    .music = "Wendrow_MusicPreference",
    .effects = "Wendrow_SoundPreference",
    .game_manager = arcade_template::InstanceRule::latest_wins,
    .sound_slot = 0.2f,
    .coin_rise = 0.125f,
    .coin_ends = true,
    .result_after = 0.1f,
    .gift_countdown = "奖励倒计时! {}",
    .shows_picture = true,
};

using Wendrow_GameState = arcade_template::RunState;
using Wendrow_ScoreManager = arcade_template::ScoreManager<variant>;
using Wendrow_SoundManager = arcade_template::SoundManager<variant>;
using Wendrow_CharacterManager = arcade_template::CharacterManager<variant>;
using Wendrow_CoinController = arcade_template::CoinController<variant>;

}  // namespace vt::curved_track

// Must be visible before the first use that would instantiate the general OwnSounds for this
// variant.
template <>
struct vt::arcade_template::OwnSounds<vt::curved_track::variant> {
    NamedSound score, jump, wrong;
};
