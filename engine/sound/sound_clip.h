#pragma once

#include <memory>
#include <string>

namespace vt {

class SoundBuffer;

/// A sound effect or a piece of music, from an Ogg Vorbis file. Short ones are decoded once, when they are
/// first heard or frames have time before; long ones while they play.
class SoundClip {
  public:
    /// None, and a log line, where the file is no sound.
    static std::shared_ptr<const SoundClip> decode(std::string file);

    float seconds() const { return seconds_; }
    /// Long enough to be decoded while it plays.
    bool streamed() const { return seconds_ > 6; }

    const std::shared_ptr<const std::string>& file() const { return file_; }
    /// The decoded samples on the current sound device; none for a streamed clip, or without a device.
    const std::shared_ptr<SoundBuffer>& buffer() const;

  private:
    SoundClip() = default;

    std::shared_ptr<const std::string> file_;
    float seconds_ = 0;
    mutable std::shared_ptr<SoundBuffer> buffer_;
};

}  // namespace vt
