/*
 * Binds the arcade frame to Trailkin, whose characters consist of two factories instead of one.
 */
#pragma once

#include "games/arcade/template/frame.h"

namespace vt::arcade {

// Used as a template argument by reference, so it needs the fixed address that a variable at
// namespace level has.
inline constexpr Copy trailkin_copy{
    .scene = "Trailkin",
    .high_score = "HIGHSCORE",
    .coins = "TOVRIC_COINS",
    .next_gift = "TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "TOVRIC_CURRENT_CHARACTER",
    .game_manager = InstanceRule::latest_wins,
    .gift_countdown = "奖励在 {}",
};
template <>
struct OwnSounds<trailkin_copy> {
    NamedSound jump, zippy;
};

// Both are factories: each call is to give an object, and neither may be empty when called.
struct TK_CharacterData {
    std::function<Object&()> Leader;
    std::function<Object&()> Follower;
};
// Names the pair above as the character type for this copy; it must come before the first use of
// CharacterOf with it.
template <>
struct CharacterOf<trailkin_copy> {
    using Type = TK_CharacterData;
};

using TK_GameState = RunState;
using TK_ScoreManager = ScoreManager<trailkin_copy>;
using TK_CoinManager = CoinManager<trailkin_copy>;
using TK_SoundManager = SoundManager<trailkin_copy>;
using TK_DailyRewardController = DailyRewardController<trailkin_copy>;
using TK_CharacterManager = CharacterManager<trailkin_copy>;
using TK_CharacterScroller = Carousel<trailkin_copy>;
using TK_UIManager = UIManager<trailkin_copy>;
using TK_RewardUIController = RewardUIController;

}  // namespace vt::arcade
