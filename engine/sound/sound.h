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

    /// The player's switches for music and for all other sounds; what is switched off plays on unheard. Each
    /// run begins with both on.
    static bool music_on() { return music_on_; }
    static bool effects_on() { return effects_on_; }
    static void set_music_on(bool on);
    static void set_effects_on(bool on);

    /// What is left of the high tones of all sounds, from 0 to 1: with less than 1 they are muffled. A scene
    /// fades it with a `Muffler`.
    static float high_tones() { return high_tones_; }
    static void set_high_tones(float left);

  private:
    static inline float volume_ = 1;
    static inline bool music_on_ = true;
    static inline bool effects_on_ = true;
    static inline float high_tones_ = 1;
};

std::unique_ptr<System> make_sound_system();

}  // namespace vt
