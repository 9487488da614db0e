#pragma once

#include "engine/sound/sound_source.h"
#include "games/common/event.h"

namespace vt::flying {

/// One piece for the menu, one for the flight.
class MusicController : public Component {
  public:
    Ref<SoundSource> menu, gameplay;
    bool playOnStart = true;
    bool changeMusicOnTakeOff = true;
    float menuMusicFadeOutSpeed = 1;

    virtual void Pause();
    virtual void UnPause();

    void on_created() override;
    void on_started() override;

  private:
    Sequence fade_menu_out();
    Sequence fade_gameplay_out();
    void StartGameplayCore();

    float init_menu_volume_ = 0;
};

/// The sounds of what happens to the tank.
class SfxController : public Component {
  public:
    Ref<SoundSource> audioSource;
    std::shared_ptr<const SoundClip> lowFuelSound, levelFailSound, userRevivedSound;

    void on_created() override;
};

}  // namespace vt::flying
