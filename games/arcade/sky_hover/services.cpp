/*
 * Plays the game's music and effects through a single source, keeps the two sound switches in the
 * preferences, and creates the managers for coins, score and sound. musicState remembers whether
 * music plays, is paused or has stopped, and decides what the music switch may do.
 */
#include "games/arcade/sky_hover/services.h"

#include "engine/storage/preferences.h"
#include "games/arcade/sky_hover/ships.h"
#include "hub/game.h"
#include "hub/game_date_manager.h"

namespace vt::sky_hover {
namespace {

constexpr const char *mute_key = "MutePreference", *music_key = "MusicPreference";

}  // namespace

void ZephraneSoundManager::on_created() {
    audioSource = hub::add_music(object());
}

// The count rises before the volume is worked out, so the first play divides by 1. It falls again
// after 70% of the clip, or at once when no clip is found.
Sequence ZephraneSoundManager::play_limited(Sound& sound) {
    if (sound.simultaneousPlayCount >= maxSimultaneousSounds) co_return;
    ++sound.simultaneousPlayCount;
    if (const auto clip = GameDateManager::GetSoundMusicDic(sound.clip)) {
        // The source itself is as loud as music may be beside effects.
        const float volume = 1 / audioSource->volume();
        // Dividing by the source's volume cancels it out. With the source at 0.5, the second
        // overlapping play gets 2 / 2 = 1 and is heard at 0.5, half of full loudness.
        audioSource->play_once(clip, volume / static_cast<float>(sound.simultaneousPlayCount));
        co_await seconds(0.7f * clip->seconds());
    }
    --sound.simultaneousPlayCount;
}

bool ZephraneSoundManager::IsMuted() const {
    return Preferences::integer(mute_key) == 1;
}

void ZephraneSoundManager::ToggleMute() {
    Preferences::set(mute_key, IsMuted() ? 0 : 1);
    audioSource->set_muted(IsMuted());
}

void ZephraneSoundManager::PlayMusic() {
    // Returns with the state unchanged, so music that never began is not started by switching it
    // on later.
    if (IsMusicOff()) return;
    audioSource->play(hub::music(background));
    musicState = PlayingState::Playing;
}

void ZephraneSoundManager::StopMusic() {
    audioSource->stop();
    musicState = PlayingState::Stopped;
}

bool ZephraneSoundManager::IsMusicOff() const {
    // With nothing stored the value is 1, so music is on at first.
    return Preferences::integer(music_key, 1) == 0;
}

void ZephraneSoundManager::ToggleMusic() {
    if (IsMusicOff()) {
        Preferences::set(music_key, 1);
        if (musicState != PlayingState::Paused) return;
        audioSource->resume();
        musicState = PlayingState::Playing;
    } else {
        Preferences::set(music_key, 0);
        if (musicState != PlayingState::Playing) return;
        audioSource->pause();
        musicState = PlayingState::Paused;
    }
}

void add_services() {
    Object::make("CoinManager").add<ZephraneCoinManager>([](ZephraneCoinManager& coins) {
        coins.shop = &ships;
    });
    Object::make("ScoreManager").add<ZephraneScoreManager>();
    Object::make("SoundManager").add<ZephraneSoundManager>();
}

}  // namespace vt::sky_hover
