/*
 * Describes this game to the shared template as one constant and passes it to the managers as a
 * template argument, which makes their types this game's own, apart from those of a game with
 * another description.
 */
#pragma once

#include "games/arcade_template/template/frame.h"

namespace vt::orbit {

inline constexpr arcade_template::Variant variant{
    .scene = "Spindrel",
    .high_score = "HIGHSCORE",
    .coins = "TOVRIC_COINS",
    .next_gift = "TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "TOVRIC_CURRENT_CHARACTER",
    .other_managers = arcade_template::InstanceRule::first_wins,
    .sounds_at_end = false,
    .gift_countdown = "奖励在 {} 发放！",
    .title_at_end = true,
};

using SpindrelGameState = arcade_template::RunState;
using SpindrelScoreManager = arcade_template::ScoreManager<variant>;
using SpindrelCoinManager = arcade_template::CoinManager<variant>;
using SpindrelSoundManager = arcade_template::SoundManager<variant>;
using SpindrelCharacterManager = arcade_template::CharacterManager<variant>;
using SpindrelCharacterScroller = arcade_template::Carousel<variant>;
using SpindrelUIManager = arcade_template::UIManager<variant>;

}  // namespace vt::orbit

// The aliases above only name their types. This must be seen before anything uses OwnSounds for
// this variant.
template <>
struct vt::arcade_template::OwnSounds<vt::orbit::variant> {
    NamedSound explosion, collectItem;
};
