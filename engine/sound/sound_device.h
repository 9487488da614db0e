#pragma once

#include <AL/alc.h>

#include <cstdint>
#include <memory>
#include <vector>

namespace vt {

/// The sound card, or what stands in for it: without a display or a card, sound is mixed in step with the
/// frames and heard by nobody, so that a sound ends at the same frame in every run.
class SoundDevice {
  public:
    /// None, and a log line, when sound doesn't work at all.
    static std::shared_ptr<SoundDevice> open(bool with_card);
    /// The device that the engine plays on, if any.
    static std::shared_ptr<SoundDevice> current() { return current_.lock(); }
    /// Another card than this one, which then is the current device; none while there is no other.
    std::shared_ptr<SoundDevice> next();
    /// Whether its card was unplugged or taken away.
    bool lost() const;
    /// As if it were: for tests.
    void lose() { lost_ = true; }
    ~SoundDevice();
    SoundDevice(const SoundDevice&) = delete;
    SoundDevice& operator=(const SoundDevice&) = delete;

    void set_volume(float volume);
    /// What its filter leaves of high tones. Sources have to take it anew after each change.
    void set_high_tones(float left);
    /// None while it leaves everything.
    unsigned filter() const { return filtering_ ? filter_ : 0; }
    /// Silences and holds everything at once.
    void pause(bool paused);
    /// Lets the time go on for a device that has no card.
    void pass(double seconds);
    /// What such a device mixed in the last frame: left and right, interleaved.
    const std::vector<std::int16_t>& mixed() const { return mixed_; }

  private:
    SoundDevice() = default;
    bool open_card();
    bool open_stand_in();

    static inline std::weak_ptr<SoundDevice> current_;
    ALCdevice* device_ = nullptr;
    ALCcontext* context_ = nullptr;
    bool has_card_ = false;
    bool lost_ = false;
    bool paused_ = false;
    float volume_ = 1;
    unsigned filter_ = 0;
    bool filtering_ = false;
    double owed_ = 0;  // samples not yet mixed
    std::vector<std::int16_t> mixed_;
};

/// Decoded samples on the current device. It doesn't keep the device open, and ends with it.
class SoundBuffer {
  public:
    SoundBuffer(const std::vector<std::int16_t>& samples, int channels, int rate);
    ~SoundBuffer();
    SoundBuffer(const SoundBuffer&) = delete;
    SoundBuffer& operator=(const SoundBuffer&) = delete;

    unsigned id() const { return id_; }
    /// Whether its device is still open.
    bool lives() const { return !device_.expired(); }

  private:
    std::weak_ptr<SoundDevice> device_;
    unsigned id_ = 0;
};

}  // namespace vt
