#pragma once

#include <memory>

#include "engine/sound/sound_clip.h"

namespace vt {

class System;

/// Sounds that nobody needs to touch again, and the volume of everything. For music, loops and whatever may
/// have to stop, add a SoundSource to an object.
class Sound {
  public:
    /// Plays a clip once; a missing one is silence. Pitch 2 is an octave higher, and twice as fast.
    static void play(const std::shared_ptr<const SoundClip>& clip, float volume = 1, float pitch = 1);

    /// The pitch that lifts a sound written on C by that many notes: C, D, E, G, A and again C, an octave
    /// higher. With these all music is in tune.
    static float pitch_of_note(int note);

    /// The global volume, from 0 to 1.
    static float volume() { return volume_; }
    static void set_volume(float volume);

  private:
    static inline float volume_ = 1;
};

std::unique_ptr<System> make_sound_system();

}  // namespace vt
