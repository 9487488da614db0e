#pragma once

#include "engine/sound/sound_source.h"

namespace vt::towers {

/// The game's sounds and its two pieces of music, each behind a switch that is kept.
class TowersAudioManager : public Component {
  public:
    using Clip = std::shared_ptr<const SoundClip>;

    static inline Ref<TowersAudioManager> Instance;

    Ref<SoundSource> efxSource;
    Ref<SoundSource> musicSource;
    Clip bgMusic;  // on the menu
    Clip gameMusic;
    Clip buttonClick;
    Clip blockDrop;
    Clip blockHit;

    void PlayMusic(const Clip& clip);
    void StopMusic();
    void PlayEffects(const Clip& clip);
    void MuteMusic();
    void MuteEfx();
    bool IsMusicMute() const { return muteMusic; }
    bool IsEfxMute() const { return muteEfx; }

    void on_created() override { Instance = *this; }
    void on_started() override;

  private:
    bool muteMusic = false;
    bool muteEfx = false;
};

/// A switch for the music or for the effects.
class TowersAudioButton : public Component {
  public:
    void MusicButtonClicked() { TowersAudioManager::Instance->MuteMusic(); }
    void EfxButtonClicked() { TowersAudioManager::Instance->MuteEfx(); }
};

}  // namespace vt::towers
