/*
 * Opens a sound card through OpenAL, or a loopback device that mixes only when pass() asks for
 * samples. open() and next() make the new context the current one, and all AL calls here act on
 * that. Whoever holds the returned pointer owns the device: current_ and the buffers only watch
 * it, and so notice when it is gone.
 */
#include "engine/sound/sound_device.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <AL/efx.h>

#include <chrono>
#include <thread>

#include "engine/platform/log.h"

namespace vt {
namespace {

constexpr int stand_in_rate = 44100;
// The mixer needs as long to bring the volume down without a click.
constexpr std::chrono::milliseconds fade_time{40};

}  // namespace

std::shared_ptr<SoundDevice> SoundDevice::open(bool with_card) {
    std::shared_ptr<SoundDevice> device(new SoundDevice);
    if (!(with_card && device->open_card()) && !device->open_stand_in()) {
        log_error("there is no sound: the sound library opens no device");
        return nullptr;
    }
    alcMakeContextCurrent(device->context_);
    current_ = device;
    return device;
}

std::shared_ptr<SoundDevice> SoundDevice::next() {
    std::shared_ptr<SoundDevice> device(new SoundDevice);
    if (!(has_card_ ? device->open_card() : device->open_stand_in())) return nullptr;
    alcMakeContextCurrent(device->context_);
    current_ = device;
    return device;
}

bool SoundDevice::lost() const {
    ALCint connected = ALC_TRUE;
    if (has_card_) alcGetIntegerv(device_, ALC_CONNECTED, 1, &connected);
    return lost_ || !connected;
}

bool SoundDevice::open_card() {
    device_ = alcOpenDevice(nullptr);
    if (!device_) return false;
    context_ = alcCreateContext(device_, nullptr);
    has_card_ = context_ != nullptr;
    if (!has_card_) alcCloseDevice(device_);
    return has_card_;
}

bool SoundDevice::open_stand_in() {
    device_ = alcLoopbackOpenDeviceSOFT(nullptr);
    if (!device_) return false;
    // Stereo in 16 bits is what pass() makes room for: two values a sample.
    const ALCint format[] = {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,
                             ALC_SHORT_SOFT,           ALC_FREQUENCY,   stand_in_rate,
                             ALC_OUTPUT_LIMITER_SOFT,  ALC_FALSE,       0};
    context_ = alcCreateContext(device_, format);
    return context_ != nullptr;
}

SoundDevice::~SoundDevice() {
    // A filter can be deleted only through its own context. After next() another one is current,
    // and the filter goes with its device.
    if (filter_ && alcGetCurrentContext() == context_) alDeleteFilters(1, &filter_);
    if (alcGetCurrentContext() == context_) alcMakeContextCurrent(nullptr);
    if (context_) alcDestroyContext(context_);
    if (device_) alcCloseDevice(device_);
}

void SoundDevice::set_volume(float volume) {
    volume_ = volume;
    // While paused the volume is only stored; pause(false) applies it.
    if (!paused_) alListenerf(AL_GAIN, volume);
}

void SoundDevice::set_high_tones(float left) {
    // At 1 the filter is kept but filter() gives 0, so sources that take it anew play unfiltered.
    filtering_ = left < 1;
    if (!filtering_) return;
    if (!filter_) {
        alGenFilters(1, &filter_);
        alFilteri(filter_, AL_FILTER_TYPE, AL_FILTER_LOWPASS);
    }
    alFilterf(filter_, AL_LOWPASS_GAINHF, left);
}

void SoundDevice::pause(bool paused) {
    if (paused_ == paused) return;
    paused_ = paused;
    if (paused) alListenerf(AL_GAIN, 0);
    if (has_card_ && paused) {
        std::this_thread::sleep_for(fade_time);
        alcDevicePauseSOFT(device_);
    }
    if (has_card_ && !paused) alcDeviceResumeSOFT(device_);
    if (!paused) alListenerf(AL_GAIN, volume_);
}

void SoundDevice::pass(double seconds) {
    if (has_card_) return;
    // The fraction is carried over, so no time is lost. At 144 frames a second each owes 306.25
    // samples: three frames mix 306, the fourth 307.
    owed_ += paused_ ? 0 : seconds * stand_in_rate;
    const auto samples = static_cast<int>(owed_);
    owed_ -= samples;
    // Without samples to mix, as in a pause, this empties what the last frame left.
    mixed_.resize(static_cast<std::size_t>(samples) * 2);
    if (samples > 0) alcRenderSamplesSOFT(device_, mixed_.data(), samples);
}

SoundBuffer::SoundBuffer(const std::vector<std::int16_t>& samples, int channels, int rate)
    : device_(SoundDevice::current()) {
    alGenBuffers(1, &id_);
    alBufferData(id_, channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 static_cast<ALsizei>(samples.size() * sizeof(std::int16_t)), rate);
}

SoundBuffer::~SoundBuffer() {
    // Once the device is gone its buffers are too, and the id could belong to another one on the
    // new device.
    if (lives()) alDeleteBuffers(1, &id_);
}

}  // namespace vt
