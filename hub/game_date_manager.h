#pragma once

#include <memory>
#include <string>

#include "engine/draw/picture.h"
#include "engine/sound/sound_source.h"

#include "engine/sound/sound_clip.h"

namespace vt {

struct GameDateManager {
    /// The sound effect of that name; a missing one is logged. Games play it with hub::play.
    static std::shared_ptr<const SoundClip> GetSoundMusicDic(const std::string& name);
    /// Gives the object a source for that effect.
    static SoundSource& add_sound(Object& object, const std::string& name);
    /// The piece of background music of that name ("BGM_00" to "BGM_10"), or one at random; the one before it
    /// is let go.
    static std::shared_ptr<const SoundClip> music(const std::string& name);
    static std::shared_ptr<const SoundClip> random_music();
    /// Gives the object a source for music, which loops and leaves room for the effects. One that has a piece
    /// begins by itself.
    static SoundSource& add_music(Object& object, std::shared_ptr<const SoundClip> piece = nullptr);
    /// A picture from a game's own bundle.
    static std::shared_ptr<const Picture> picture(const std::string& game, const std::string& name);
};

}  // namespace vt
