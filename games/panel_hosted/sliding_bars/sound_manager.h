#pragma once

#include "engine/sound/sound_source.h"
#include "games/common/singleton_component.h"

namespace vt::sliding_bars {

/// The game's sounds by their numbers, and its music.
class Barquell_SoundManager : public SingletonComponent<Barquell_SoundManager> {
  public:
    Ref<SoundSource> BGAudioSource;

    void on_started() override;

    static void SystemSound(int num);
    static void GameSound(int num);
    /// A scale upwards.
    static void ComboSound(int num);
    /// One of the two sounds of breaking bars.
    static void break_sound();
    void SoundPower(float power);
    void SwitchMusicCallback();
};

}  // namespace vt::sliding_bars
