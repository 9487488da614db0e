#pragma once

#include "engine/sound/sound_source.h"
#include "games/arcade_template/template/coin_manager.h"
#include "games/arcade_template/template/score_manager.h"

namespace vt::sky_hover {

inline constexpr const char *game_scene = "ZephraneGameplay", *ships_scene = "ZephraneCharacter";

inline constexpr arcade_template::Variant variant{.scene = game_scene,
                                                  .high_score = "BESTSCORE",
                                                  .coins = "Zephrane_BRISQUET_COINS",
                                                  .character = "BRISQUET_CURRENT_CHARACTER"};

using ZephraneScoreManager = arcade_template::ScoreManager<variant>;
using ZephraneCoinManager = arcade_template::CoinManager<variant>;

/// Music and effects from one source, and the two switches that are kept for them.
class ZephraneSoundManager
    : public arcade_template::Manager<ZephraneSoundManager, arcade_template::InstanceRule::latest_wins> {
  public:
    static constexpr int run_order = -10;

    struct Sound {
        const char* clip;
        int simultaneousPlayCount = 0;
    };
    Sound button{"ButtonClick"}, coin{"CoinCollect"}, gameOver{"Explosion"}, unlock{"Unlock"}, tick{"Tick"};
    const char* background = "BGM_08";

    /// So many plays of one sound may overlap.
    int maxSimultaneousSounds = 7;

    /// Plays over each other grow softer: the n-th is 1/n as loud.
    void PlaySound(Sound& sound) { run(play_limited(sound)); }

    bool IsMuted() const;
    void ToggleMute();

    /// From the start, again and again; nothing while music is off.
    void PlayMusic();
    void StopMusic();
    bool IsMusicOff() const;
    /// Music that is switched off pauses, and goes on where it was. Music that has stopped stays silent.
    void ToggleMusic();

    void on_created() override;
    void on_started() override { audioSource->set_muted(IsMuted()); }

  private:
    enum class PlayingState { Playing, Paused, Stopped };

    Sequence play_limited(Sound& sound);

    Ref<SoundSource> audioSource;
    PlayingState musicState = PlayingState::Stopped;
};

/// The managers that both scenes have.
void add_services();

}  // namespace vt::sky_hover
