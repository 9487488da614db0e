#pragma once

#include <vorbis/vorbisfile.h>

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace vt {

/// Decodes an Ogg Vorbis file that lies in memory, piece by piece.
class VorbisReader {
  public:
    /// None where the file is damaged or has more than two channels.
    static std::unique_ptr<VorbisReader> open(std::shared_ptr<const std::string> file);
    ~VorbisReader();
    VorbisReader(const VorbisReader&) = delete;
    VorbisReader& operator=(const VorbisReader&) = delete;

    int channels() const { return channels_; }
    int rate() const { return rate_; }
    float seconds() const { return seconds_; }

    /// Fills `samples` (channels interleaved) with up to that many frames; empty at the end.
    void read(std::vector<std::int16_t>& samples, std::size_t frames);
    void seek(float seconds);

  private:
    VorbisReader() = default;

    std::shared_ptr<const std::string> file_;
    std::size_t position_ = 0;
    OggVorbis_File vorbis_{};
    int channels_ = 0;
    int rate_ = 0;
    float seconds_ = 0;
    friend struct VorbisCalls;
};

}  // namespace vt
