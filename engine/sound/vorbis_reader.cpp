/*
 * Feeds a file held in memory to the vorbisfile library and hands out 16-bit samples. The library
 * calls back into VorbisCalls, which moves position_ through the bytes as if they were an open
 * file. open() must succeed before anything else is called; it sets the channels, rate and length
 * that read() and seek() rely on.
 */
#include "engine/sound/vorbis_reader.h"

#include <algorithm>
#include <cstring>

namespace vt {

/// How the decoder reads the file in memory.
struct VorbisCalls {
    static std::size_t read(void* to, std::size_t size, std::size_t count, void* source) {
        auto& reader = *static_cast<VorbisReader*>(source);
        // position_ never passes the size, since seek() refuses that, so the difference can't wrap
        // around. At the end 0 bytes are copied.
        const std::size_t bytes = std::min(size * count, reader.file_->size() - reader.position_);
        std::memcpy(to, reader.file_->data() + reader.position_, bytes);
        reader.position_ += bytes;
        return size ? bytes / size : 0;
    }
    static int seek(void* source, ogg_int64_t offset, int from) {
        auto& reader = *static_cast<VorbisReader*>(source);
        const auto size = static_cast<ogg_int64_t>(reader.file_->size());
        // SEEK_SET needs no change. In a file of 100 bytes, -10 from SEEK_END becomes 90.
        if (from == SEEK_CUR) offset += static_cast<ogg_int64_t>(reader.position_);
        if (from == SEEK_END) offset += size;
        if (offset < 0 || offset > size) return -1;
        reader.position_ = static_cast<std::size_t>(offset);
        return 0;
    }
    static long tell(void* source) {
        return static_cast<long>(static_cast<VorbisReader*>(source)->position_);
    }
};

std::unique_ptr<VorbisReader> VorbisReader::open(std::shared_ptr<const std::string> file) {
    std::unique_ptr<VorbisReader> reader(new VorbisReader);
    reader->file_ = std::move(file);
    // There is nothing to close: the reader shares the bytes and lets go of them when it is
    // destroyed.
    const ov_callbacks calls{VorbisCalls::read, VorbisCalls::seek, nullptr, VorbisCalls::tell};
    // The library keeps this pointer for its callbacks, so the reader must stay at its address; it
    // can't be copied.
    if (ov_open_callbacks(reader.get(), &reader->vorbis_, nullptr, 0, calls) != 0) return nullptr;
    const vorbis_info* info = ov_info(&reader->vorbis_, -1);
    if (!info || info->channels < 1 || info->channels > 2) return nullptr;
    reader->channels_ = info->channels;
    reader->rate_ = static_cast<int>(info->rate);
    // The library reports a failure as a negative number, which becomes a length of 0.
    reader->seconds_ = static_cast<float>(std::max(ov_time_total(&reader->vorbis_, -1), 0.0));
    return reader;
}

VorbisReader::~VorbisReader() {
    ov_clear(&vorbis_);
}

void VorbisReader::read(std::vector<std::int16_t>& samples, std::size_t frames) {
    constexpr int little_endian = 0, bytes_a_sample = 2, is_signed = 1;
    samples.resize(frames * static_cast<std::size_t>(channels_));
    auto* bytes = reinterpret_cast<char*>(samples.data());
    const std::size_t wanted = samples.size() * bytes_a_sample;
    std::size_t filled = 0;
    // One ov_read() often gives less than asked for, so it is repeated until the room is full or
    // the file ends.
    while (filled < wanted) {
        int section = 0;
        const int room = static_cast<int>(std::min<std::size_t>(wanted - filled, 1 << 16));
        const long read =
            ov_read(&vorbis_, bytes + filled, room, little_endian, bytes_a_sample, is_signed, &section);
        if (read == OV_HOLE) continue;  // a damaged packet: go on behind it
        if (read <= 0) break;
        filled += static_cast<std::size_t>(read);
    }
    // Cuts off what wasn't filled: 400 bytes leave 200 samples, or 100 frames in stereo.
    samples.resize(filled / bytes_a_sample);
}

void VorbisReader::seek(float seconds) {
    ov_time_seek(&vorbis_, std::clamp(seconds, 0.0f, seconds_));
}

}  // namespace vt
