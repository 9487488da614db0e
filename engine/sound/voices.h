#pragma once

#include <memory>

#include "engine/sound/voice.h"

namespace vt {

/// All sounds that are being played. Inside the engine only; games use Sound and SoundSource.
class Voices {
  public:
    /// None without a clip or a device.
    static std::shared_ptr<Voice> play(const std::shared_ptr<const SoundClip>& clip,
                                       const Voice::Settings& settings);
    /// The same for a sound that nobody will touch again. Of many at once the oldest give way; the same sound
    /// twice in a frame is played once.
    static std::shared_ptr<Voice> play_once(const std::shared_ptr<const SoundClip>& clip, float volume,
                                            float pitch);
};

}  // namespace vt
