#pragma once

#include <memory>
#include <string>

#include "engine/sound/sound_clip.h"

namespace vt {

struct GameDateManager {
    /// The sound effect of that name; a missing one is logged. Games play it with hub::play.
    static std::shared_ptr<const SoundClip> GetSoundMusicDic(const std::string& name);
};

}  // namespace vt
