#include "engine/sound/sound_clip.h"

#include "engine/platform/log.h"
#include "engine/sound/sound_device.h"
#include "engine/sound/vorbis_reader.h"

namespace vt {

std::shared_ptr<const SoundClip> SoundClip::decode(std::string file) {
    std::shared_ptr<SoundClip> clip(new SoundClip);
    clip->file_ = std::make_shared<const std::string>(std::move(file));
    const auto reader = VorbisReader::open(clip->file_);
    if (!reader) {
        log_error("a sound file is damaged, or no Ogg Vorbis");
        return nullptr;
    }
    clip->seconds_ = reader->seconds();
    clip->buffer();
    return clip;
}

const std::shared_ptr<SoundBuffer>& SoundClip::buffer() const {
    if (!SoundDevice::current() || streamed()) {
        buffer_ = nullptr;
    } else if (!buffer_ || !buffer_->lives()) {
        const auto reader = VorbisReader::open(file_);
        std::vector<std::int16_t> samples;
        reader->read(samples,
                     static_cast<std::size_t>(reader->seconds() * static_cast<float>(reader->rate())) + 1);
        buffer_ = std::make_shared<SoundBuffer>(samples, reader->channels(), reader->rate());
    }
    return buffer_;
}

}  // namespace vt
