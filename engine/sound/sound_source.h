#pragma once

#include <memory>

#include "engine/scene/component.h"
#include "engine/sound/sound_clip.h"

namespace vt {

class Voice;

/// Plays one clip at a time, for music and for sounds that loop, change or stop; and any number of others
/// once. Falls silent when it is disabled.
class SoundSource : public Component {
  public:
    const std::shared_ptr<const SoundClip>& clip() const { return clip_; }
    /// What the next play() plays; one that is being played is stopped.
    void set_clip(std::shared_ptr<const SoundClip> clip);
    void set_loop(bool loop);
    float volume() const { return volume_; }
    void set_volume(float volume);
    /// 2 is an octave higher, and twice as fast.
    void set_pitch(float pitch);
    bool muted() const { return muted_; }
    /// Plays on unheard.
    void set_muted(bool muted);
    /// Counts as music for the player's switches (Sound::set_music_on). For what is played from then on.
    void set_music(bool music) { music_ = music; }
    /// Begins by itself whenever it is enabled.
    void set_plays_when_enabled(bool plays) { plays_when_enabled_ = plays; }

    /// From the start, or from that many seconds into the clip; what it played before stops.
    void play(float from_seconds = 0);
    void play(std::shared_ptr<const SoundClip> clip);
    void stop();
    void pause();
    /// Goes on where it was paused.
    void resume();
    /// Neither ended nor stopped nor paused.
    bool playing() const;

    /// Plays a clip over whatever plays, at this source's volume and pitch.
    void play_once(const std::shared_ptr<const SoundClip>& clip, float volume = 1);

    void on_enabled() override;
    void on_disabled() override;

  private:
    float heard_volume() const { return muted_ ? 0 : volume_; }

    std::shared_ptr<const SoundClip> clip_;
    std::shared_ptr<Voice> voice_;
    float volume_ = 1;
    float pitch_ = 1;
    bool loop_ = false;
    bool muted_ = false;
    bool music_ = false;
    bool plays_when_enabled_ = false;
};

}  // namespace vt
