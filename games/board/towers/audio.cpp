/*
 * Plays music and effects, each with a mute flag that is read from Preferences at the start and
 * written back at every switch.
 */
#include "games/board/towers/audio.h"

#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"

namespace vt::towers {

void TowersAudioManager::on_started() {
    muteMusic = Preferences::integer("MuteMusic") == 1;
    muteEfx = Preferences::integer("MuteEfx") == 1;
    Sound::set_effects_on(!muteEfx);
    PlayMusic(bgMusic);
}

void TowersAudioManager::PlayMusic(const Clip& clip) {
    if (muteMusic) return;
    // Asking for the music that is already running changes nothing, so it plays on instead of
    // starting over.
    if (musicSource->clip() != clip) musicSource->set_clip(clip);
    if (!musicSource->playing()) musicSource->play();
}

void TowersAudioManager::StopMusic() {
    musicSource->stop();
}

void TowersAudioManager::PlayEffects(const Clip& clip) {
    if (!muteEfx) efxSource->play_once(clip);
}

void TowersAudioManager::MuteMusic() {
    // The flag must flip first, because PlayMusic returns at once while it is set.
    muteMusic = !muteMusic;
    if (muteMusic)
        StopMusic();
    else
        PlayMusic(bgMusic);
    Preferences::set("MuteMusic", muteMusic ? 1 : 0);
}

void TowersAudioManager::MuteEfx() {
    muteEfx = !muteEfx;
    Sound::set_effects_on(!muteEfx);
    Preferences::set("MuteEfx", muteEfx ? 1 : 0);
}

}  // namespace vt::towers
