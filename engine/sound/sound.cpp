/*
 * Keeps a list of the playing voices and drives them once a frame. end_frame() first replaces a
 * lost device, then updates the voices and drops those that are over, and last lets a device
 * without a card mix and one waiting clip be decoded. Voices::play() puts voices into the list;
 * play_once() also notes them in a second one, to merge and limit them. The setters of Sound store
 * their value and pass it on to the current device or the voices.
 */
#include "engine/sound/sound.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

#include "engine/engine.h"
#include "engine/scene/time.h"
#include "engine/sound/sound_device.h"
#include "engine/sound/voices.h"
#include "engine/sound/waiting_clips.h"

namespace vt {
namespace {

// More at once are a noise in which nobody misses the oldest.
constexpr int most_at_once = 24;
constexpr double seconds_between_looks = 1;  // for another card

struct Once {
    std::shared_ptr<Voice> voice;
    float pitch;
    std::int64_t frame;
};

// A voice stays here until it is over, so a stopped one can fade out even when nobody else holds
// it.
std::vector<std::shared_ptr<Voice>> voices;
std::vector<Once> once;  // the oldest first

class SoundSystem : public System {
  public:
    explicit SoundSystem(bool with_card) : device_(SoundDevice::open(with_card)) { reset_for_run(); }
    // The lists let go of their voices here, while the device is still open: device_ is destroyed
    // only after this body.
    ~SoundSystem() override {
        once.clear();
        voices.clear();
    }
    void end_frame() override {
        if (!device_) return;
        if (device_->lost()) look_for_another();
        for (const auto& voice : voices) voice->update(Time::real_step());
        // A stopped voice leaves this list at once and no longer counts towards the limit, but
        // stays in the other until its fade is done.
        std::erase_if(once, [](const Once& each) { return !each.voice->alive(); });
        std::erase_if(voices, [](const auto& voice) { return voice->over(); });
        device_->pass(Time::real_step());
        WaitingClips::decode_one();
    }
    // Also called by the constructor, after the device is open, so that the volume reaches it.
    void reset_for_run() override {
        for (const Once& each : once) each.voice->stop();  // the last game's sounds don't ring on in the next
        once.clear();
        Sound::set_volume(1);
        Sound::set_music_on(true);
        Sound::set_effects_on(true);
        Sound::set_high_tones(1);
    }
    void pause(bool paused) override {
        if (device_) device_->pause(paused);
    }

  private:
    /// A headset was pulled out, or a call took the card: the sounds go on where there is one again.
    void look_for_another() {
        if (Time::real_now() < next_look_) return;
        // If a look at 10.0 seconds finds nothing, the next is at 11.0.
        next_look_ = Time::real_now() + seconds_between_looks;
        const std::shared_ptr<SoundDevice> next = device_->next();
        if (!next) return;
        device_ = next;
        device_->set_volume(Sound::volume());
        // The filter has to be set before the voices begin again, since they take it from the
        // device then. Sound::set_high_tones() wouldn't do: it returns early when the value is the
        // same.
        device_->set_high_tones(Sound::high_tones());
        for (const auto& voice : voices) voice->change_device();
    }

    std::shared_ptr<SoundDevice> device_;
    double next_look_ = 0;
};

}  // namespace

std::shared_ptr<Voice> Voices::play(const std::shared_ptr<const SoundClip>& clip,
                                    const Voice::Settings& settings) {
    if (!clip || !SoundDevice::current()) return nullptr;
    return voices.emplace_back(std::make_shared<Voice>(clip, settings));
}

std::shared_ptr<Voice> Voices::play_once(const std::shared_ptr<const SoundClip>& clip, float volume,
                                         float pitch) {
    // The volume isn't compared: a second call in the frame gets the first voice, as loud as that
    // one is.
    for (const Once& each : once)
        if (each.frame == Time::frame() && each.voice->clip() == clip && each.pitch == pitch)
            return each.voice;
    if (once.size() >= most_at_once) {
        once.front().voice->stop();
        once.erase(once.begin());
    }
    auto voice = play(clip, {.volume = volume, .pitch = pitch});
    if (voice) once.push_back({voice, pitch, Time::frame()});
    return voice;
}

void Sound::play(const std::shared_ptr<const SoundClip>& clip, float volume, float pitch) {
    Voices::play_once(clip, volume, pitch);
}

float Sound::pitch_of_note(int note) {
    static constexpr int half_steps[] = {0, 2, 4, 7, 9};
    // Five notes make an octave of 12 half steps. Note 7 is 12 + 4 = 16 half steps up, a pitch of
    // 2^(16/12), about 2.52. Notes count from 0.
    return std::exp2(static_cast<float>(note / 5 * 12 + half_steps[note % 5]) / 12);
}

void Sound::set_volume(float volume) {
    volume_ = std::clamp(volume, 0.0f, 1.0f);
    if (const auto device = SoundDevice::current()) device->set_volume(volume_);
}

void Sound::set_music_on(bool on) {
    music_on_ = on;
    for (const auto& voice : voices) voice->hear_switches();
}
void Sound::set_effects_on(bool on) {
    effects_on_ = on;
    for (const auto& voice : voices) voice->hear_switches();
}

void Sound::set_high_tones(float left) {
    left = std::clamp(left, 0.0f, 1.0f);
    // Stores the new value and compares the old one, so that an unchanged value costs the voices
    // nothing.
    if (std::exchange(high_tones_, left) == left) return;
    if (const auto device = SoundDevice::current()) device->set_high_tones(left);
    for (const auto& voice : voices) voice->hear_filter();
}

std::unique_ptr<System> make_sound_system() {
    return std::make_unique<SoundSystem>(!Engine::current().options().headless);
}

}  // namespace vt
