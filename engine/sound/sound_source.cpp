/*
 * Lets an object control one voice at a time. The settings are kept here and passed on to the
 * voice if there is one, so they hold for the next play() too. voice_ is null before the first
 * play(), after stop(), and when Voices::play() had no clip or device.
 */
#include "engine/sound/sound_source.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/scene/object.h"
#include "engine/sound/voices.h"

namespace vt {

void SoundSource::set_clip(std::shared_ptr<const SoundClip> clip) {
    if (clip_ == clip) return;
    stop();
    clip_ = std::move(clip);
}

void SoundSource::set_loop(bool loop) {
    loop_ = loop;
    if (voice_) voice_->set_loop(loop);
}

void SoundSource::set_volume(float volume) {
    volume_ = std::clamp(volume, 0.0f, 1.0f);
    if (voice_) voice_->set_volume(heard_volume());
}

void SoundSource::set_pitch(float pitch) {
    pitch_ = pitch;
    if (voice_) voice_->set_pitch(pitch);
}

void SoundSource::set_muted(bool muted) {
    muted_ = muted;
    if (voice_) voice_->set_volume(heard_volume());
}

void SoundSource::play(float from_seconds) {
    // Comes before the check, so even a play() that is refused ends the old sound.
    stop();
    if (!active()) return log_error(object().path() + ": a sound source that isn't active can't play");
    voice_ = Voices::play(
        clip_,
        {.volume = heard_volume(), .pitch = pitch_, .loop = loop_, .from = from_seconds, .music = music_});
}

void SoundSource::play(std::shared_ptr<const SoundClip> clip) {
    set_clip(std::move(clip));
    play();
}

void SoundSource::stop() {
    if (voice_) voice_->stop();
    // The list of voices still holds it until its fade is over.
    voice_ = nullptr;
}

void SoundSource::pause() {
    if (voice_) voice_->pause();
}

void SoundSource::resume() {
    if (voice_) voice_->resume();
}

bool SoundSource::playing() const {
    return voice_ && voice_->alive() && !voice_->paused();
}

void SoundSource::play_once(const std::shared_ptr<const SoundClip>& clip, float volume) {
    // Volumes multiply: 0.5 here and 0.5 for the clip give 0.25. The voice isn't kept, so later
    // changes and stop() don't reach it.
    if (active() && !muted_) Voices::play_once(clip, volume_ * volume, pitch_);
}

void SoundSource::on_enabled() {
    if (plays_when_enabled_) play();
}

void SoundSource::on_disabled() {
    stop();
}

}  // namespace vt
