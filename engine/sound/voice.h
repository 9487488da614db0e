#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/sound/sound_clip.h"
#include "engine/sound/vorbis_reader.h"

namespace vt {

/// One sound that is being played. It fades out within a few milliseconds when it is paused or stopped, so
/// that nothing clicks.
class Voice {
  public:
    struct Settings {
        float volume = 1;
        float pitch = 1;
        bool loop = false;
        float from = 0;  // seconds into the clip
        bool music = false;
    };

    Voice(std::shared_ptr<const SoundClip> clip, const Settings& settings);
    ~Voice();
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;

    void set_volume(float volume);
    /// The switches for music and effects have changed.
    void hear_switches() { set_volume(volume_); }
    /// So has what the device leaves of high tones.
    void hear_filter();
    void set_pitch(float pitch);
    void set_loop(bool loop);
    void pause();
    void resume();
    void stop();
    /// Not ended and not stopped; a paused one lives on.
    bool alive() const { return aim_ != Aim::stop && !over_; }
    bool paused() const { return aim_ == Aim::pause; }
    /// Nothing of it will be heard any more.
    bool over() const { return over_; }

    /// Its device is gone and another one current: loops begin again there, all else is over.
    void change_device();
    /// Once a frame.
    void update(float real_seconds);

    const std::shared_ptr<const SoundClip>& clip() const { return clip_; }

  private:
    enum class Aim { play, pause, stop };

    void begin(float from);
    void quieten(Aim aim);
    float heard_volume() const;
    int state() const;
    void fill_queue();
    bool read_on();

    std::shared_ptr<const SoundClip> clip_;
    std::shared_ptr<SoundBuffer> buffer_;
    unsigned source_ = 0;
    float volume_;
    float pitch_;
    bool music_;
    bool loop_;
    Aim aim_ = Aim::play;
    float quiet_for_ = 0;  // seconds since it was told to fall silent
    bool over_ = false;

    // For clips that are decoded while they play.
    std::unique_ptr<VorbisReader> reader_;
    std::array<unsigned, 8> queue_{};
    std::vector<unsigned> free_;
    std::vector<std::int16_t> samples_;
};

}  // namespace vt
