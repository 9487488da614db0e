#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/sound/sound_source.h"
#include "hub/singleton.h"

namespace vt::lane_runner {

/// Plays sounds by the names that the game gives them, and the music once the track is laid.
class Parkour_SoundManager : public MonoSingleton<Parkour_SoundManager> {
  public:
    struct SoundGroup {
        std::string soundName;
        std::string audioClip;  // the effect's name
    };
    std::vector<SoundGroup> sound_List;
    Ref<SoundSource> bgmSound;

    void on_started() override { run(StartBGM()); }
    void PlayingSound(std::string_view name) const;

  private:
    Sequence StartBGM();
};

}  // namespace vt::lane_runner
