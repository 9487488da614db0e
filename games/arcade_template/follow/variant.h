/*
 * Ties the shared arcade templates to this game: one constant holds its settings and serves as the
 * template argument in the aliases and specializations below.
 */
#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::follow {

inline constexpr arcade_template::Variant variant{
    .scene = "Trailkin",
    .high_score = "HIGHSCORE",
    .coins = "TOVRIC_COINS",
    .next_gift = "TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "TOVRIC_CURRENT_CHARACTER",
    .game_manager = arcade_template::InstanceRule::latest_wins,
    .coin_taker = "Follower",
    .coin_sounds = true,
    .gift_countdown = "奖励在 {}",
};

// Both functions must be set before they are called, since an empty std::function throws.
struct TK_CharacterData {
    std::function<Object&()> Leader;
    std::function<Object&()> Follower;
};

using TK_ScoreManager = arcade_template::ScoreManager<variant>;
using TK_SoundManager = arcade_template::SoundManager<variant>;
using TK_CharacterManager = arcade_template::CharacterManager<variant>;
using TK_CoinController = arcade_template::CoinController<variant>;
using TK_CharacterScroller = arcade_template::Carousel<variant>;

}  // namespace vt::follow

// This and the next specialization must be seen before anything instantiates these templates for
// the variant; the aliases above just name theirs.
template <>
struct vt::arcade_template::OwnSounds<vt::follow::variant> {
    NamedSound jump, zippy;
};
template <>
struct vt::arcade_template::CharacterOf<vt::follow::variant> {
    using Type = follow::TK_CharacterData;
};
