#include "engine/sound/voice.h"

#include <AL/al.h>
#include <AL/alext.h>
#include <AL/efx.h>

#include <algorithm>

#include "engine/sound/sound.h"
#include "engine/sound/sound_device.h"

namespace vt {
namespace {

// The mixer needs as long to bring the volume down without a click.
constexpr float fade_seconds = 0.05f;
// All pieces of the queue together outlast a scene that takes a second to load.
constexpr float queued_piece_seconds = 0.15f;

}  // namespace

Voice::Voice(std::shared_ptr<const SoundClip> clip, const Settings& settings)
    : clip_(std::move(clip)),
      volume_(settings.volume),
      pitch_(settings.pitch),
      music_(settings.music),
      loop_(settings.loop) {
    begin(settings.from);
}

void Voice::begin(float from) {
    buffer_ = clip_->buffer();
    alGenSources(1, &source_);
    alSourcei(source_, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(source_, AL_GAIN, heard_volume());
    set_pitch(pitch_);
    hear_filter();
    if (buffer_) {
        alSourcei(source_, AL_BUFFER, static_cast<ALint>(buffer_->id()));
        alSourcei(source_, AL_LOOPING, loop_);
        alSourcef(source_, AL_SEC_OFFSET, from);
    } else {
        reader_ = VorbisReader::open(clip_->file());
        reader_->seek(from);
        alGenBuffers(static_cast<ALsizei>(queue_.size()), queue_.data());
        free_.assign(queue_.begin(), queue_.end());
        fill_queue();
    }
    alSourcePlay(source_);
}

Voice::~Voice() {
    if (!source_) return;
    alSourceStop(source_);
    alSourcei(source_, AL_BUFFER, 0);
    alDeleteSources(1, &source_);
    if (reader_) alDeleteBuffers(static_cast<ALsizei>(queue_.size()), queue_.data());
}

void Voice::change_device() {
    source_ = 0;  // what it was is gone with its device
    over_ = over_ || !loop_ || aim_ == Aim::stop;
    if (over_) return;
    begin(0);
    if (aim_ == Aim::pause) alSourcePause(source_);
}

void Voice::set_volume(float volume) {
    volume_ = volume;
    if (aim_ == Aim::play) alSourcef(source_, AL_GAIN, heard_volume());
}

void Voice::hear_filter() {
    const auto device = SoundDevice::current();
    if (source_ && device) alSourcei(source_, AL_DIRECT_FILTER, static_cast<ALint>(device->filter()));
}

float Voice::heard_volume() const {
    return (music_ ? Sound::music_on() : Sound::effects_on()) ? volume_ : 0;
}

void Voice::set_pitch(float pitch) {
    pitch_ = pitch;
    alSourcef(source_, AL_PITCH, std::max(pitch, 0.01f));
}

void Voice::set_loop(bool loop) {
    loop_ = loop;
    if (buffer_) alSourcei(source_, AL_LOOPING, loop);
}

void Voice::quieten(Aim aim) {
    if (aim_ == Aim::stop) return;
    if (aim_ == Aim::play) quiet_for_ = 0;
    aim_ = aim;
    alSourcef(source_, AL_GAIN, 0);
}
void Voice::pause() {
    quieten(Aim::pause);
}
void Voice::stop() {
    quieten(Aim::stop);
}

void Voice::resume() {
    if (aim_ != Aim::pause) return;
    aim_ = Aim::play;
    alSourcef(source_, AL_GAIN, heard_volume());
    if (state() == AL_PAUSED) alSourcePlay(source_);
}

void Voice::update(float real_seconds) {
    if (aim_ != Aim::play) {
        quiet_for_ += real_seconds;
        if (quiet_for_ < fade_seconds) return;
        if (aim_ == Aim::stop)
            over_ = true;
        else if (state() == AL_PLAYING)
            alSourcePause(source_);
        return;
    }
    const bool more = reader_ && read_on();
    if (state() != AL_STOPPED) return;
    if (more || loop_)
        alSourcePlay(source_);  // the frames were too slow for the queue, or the device is gone for now
    else
        over_ = true;
}

int Voice::state() const {
    ALint state = AL_STOPPED;
    alGetSourcei(source_, AL_SOURCE_STATE, &state);
    return state;
}

/// Puts the next pieces behind those that have been heard; false when the end of the clip is queued.
bool Voice::read_on() {
    ALint heard = 0;
    alGetSourcei(source_, AL_BUFFERS_PROCESSED, &heard);
    for (; heard > 0; --heard) {
        ALuint buffer = 0;
        alSourceUnqueueBuffers(source_, 1, &buffer);
        free_.push_back(buffer);
    }
    fill_queue();
    return free_.size() < queue_.size();
}

void Voice::fill_queue() {
    const auto frames = static_cast<std::size_t>(queued_piece_seconds * static_cast<float>(reader_->rate()));
    // Two pieces a frame keep the work of a frame small and still fill up quickly.
    for (int pieces = 0; pieces < 2 && !free_.empty(); ++pieces) {
        reader_->read(samples_, frames);
        if (samples_.empty() && loop_) {
            reader_->seek(0);
            reader_->read(samples_, frames);
        }
        if (samples_.empty()) return;
        const ALuint buffer = free_.back();
        free_.pop_back();
        alBufferData(buffer, reader_->channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16,
                     samples_.data(), static_cast<ALsizei>(samples_.size() * sizeof(std::int16_t)),
                     reader_->rate());
        alSourceQueueBuffers(source_, 1, &buffer);
    }
}

}  // namespace vt
