/*
 * Turns sound files into clips, and short clips into buffers of the current device. decode() opens
 * the file just to check it and learn its length, then queues a short clip; the samples come with
 * the first call of buffer(), from decode_one() or from a voice.
 */
#include "engine/sound/sound_clip.h"

#include <deque>

#include "engine/platform/log.h"
#include "engine/sound/sound_device.h"
#include "engine/sound/vorbis_reader.h"
#include "engine/sound/waiting_clips.h"

namespace vt {
namespace {

// Weak, so that a clip nobody holds any more is skipped instead of decoded.
std::deque<std::weak_ptr<const SoundClip>> waiting;  // to be decoded

}  // namespace

void WaitingClips::decode_one() {
    std::shared_ptr<const SoundClip> clip;
    while (!clip && !waiting.empty()) {
        clip = waiting.front().lock();
        waiting.pop_front();
    }
    if (clip) clip->buffer();
}

std::shared_ptr<const SoundClip> SoundClip::decode(std::string file) {
    std::shared_ptr<SoundClip> clip(new SoundClip);
    clip->file_ = std::make_shared<const std::string>(std::move(file));
    const auto reader = VorbisReader::open(clip->file_);
    if (!reader) {
        log_error("a sound file is damaged, or no Ogg Vorbis");
        return nullptr;
    }
    clip->seconds_ = reader->seconds();
    if (!clip->streamed()) waiting.push_back(clip);
    return clip;
}

const std::shared_ptr<SoundBuffer>& SoundClip::buffer() const {
    if (!SoundDevice::current() || streamed()) {
        // A buffer dies with its device, so after a change of device the clip is decoded again
        // from the file it keeps.
        buffer_ = nullptr;
    } else if (!buffer_ || !buffer_->lives()) {
        const auto reader = VorbisReader::open(file_);
        std::vector<std::int16_t> samples;
        // One frame more makes up for the fraction cut off; the reader shortens the samples to
        // what there was.
        reader->read(samples,
                     static_cast<std::size_t>(reader->seconds() * static_cast<float>(reader->rate())) + 1);
        buffer_ = std::make_shared<SoundBuffer>(samples, reader->channels(), reader->rate());
    }
    return buffer_;
}

}  // namespace vt
