#pragma once

#include <string>
#include <vector>

#include "engine/sound/sound_source.h"
#include "games/common/singleton_component.h"

namespace vt::penguin {

/// Plays a scene's effects, and once one of its pieces of music.
class PA_SoundManager : public SingletonComponent<PA_SoundManager> {
  public:
    std::vector<std::string> musics;

    static void PlaySfx(const std::string& clip, float volume = 1);

    void on_started() override;

  private:
    Ref<SoundSource> musicAudio, soundFx;
};

/// With the music of a world.
void add_sound_manager(int world);

}  // namespace vt::penguin
