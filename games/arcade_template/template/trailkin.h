/*
 * Sets up the shared arcade frame for a game whose character is a pair of objects and whose UI
 * manager adds to the common one. The record feeds the templates, the specializations give them
 * this game's sounds and character type, and TK_UIManager overrides the hooks for the characters'
 * screen and for parts of its own.
 */
#pragma once

#include "games/arcade_template/template/frame.h"
#include "games/arcade_template/template/host_result.h"

namespace vt::arcade {

inline constexpr Copy trailkin_copy{
    .scene = "Trailkin",
    .high_score = "HIGHSCORE",
    .coins = "TOVRIC_COINS",
    .next_gift = "TOVRIC_NEXT_DAILY_REWARD_TIME",
    .character = "TOVRIC_CURRENT_CHARACTER",
    .game_manager = InstanceRule::latest_wins,
    .coin_taker = "Follower",
    .coin_sounds = true,
    .gift_countdown = "奖励在 {}",
};
// Becomes a base of TK_SoundManager, so jump and zippy are reached like the common sounds.
template <>
struct OwnSounds<trailkin_copy> {
    NamedSound jump, zippy;
};

// Functions, not objects: each yields an object by reference when called, and an empty one throws
// std::bad_function_call.
struct TK_CharacterData {
    std::function<Object&()> Leader;
    std::function<Object&()> Follower;
};
// Must be declared before anything instantiates CharacterOf<trailkin_copy>.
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
using TK_CoinController = CoinController<trailkin_copy>;
using TK_CharacterScroller = Carousel<trailkin_copy>;
using TK_RewardUIController = RewardUIController;

/// Has a button to the host's leaderboard, which is where a run's score gets into the record.
class TK_UIManager : public UIManager<trailkin_copy> {
  public:
    /// A card covers the middle of the screen; or it has closed.
    static inline Event<bool> CardOpened;

    Ref<Object> leaderboardBtn;

    void OpenUGUI_Settlement();
    void ShowCharacterSelectionScene() override;
    void CloseCharacterSelectionScene() override;

  protected:
    void add_own_parts() override;

  private:
    HostResult result_;
};

}  // namespace vt::arcade
