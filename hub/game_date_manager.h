#pragma once

#include <memory>
#include <string>

#include "engine/sound/sound_clip.h"

namespace vt {

struct GameDateManager {
    /// The shared sound effect of that name; none, and a log line, when there is none.
    static std::shared_ptr<const SoundClip> GetSoundMusicDic(const std::string& name);
};

}  // namespace vt
