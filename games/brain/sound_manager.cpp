/*
 * Applies the saved switches at creation, plays the scene's music, and saves each switch as it is
 * toggled.
 */
#include "games/brain/sound_manager.h"

#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "hub/game.h"

namespace vt::brain {

void BrainGamesSoundManager::on_created() {
    // Without a saved value the switch counts as on.
    Sound::set_effects_on(Preferences::integer("fxEnable", 1) != 0);
    Sound::set_music_on(Preferences::integer("musicEnable", 1) != 0);
    music_ = hub::add_music(object());
    music_->set_volume(0.6f);
}

void BrainGamesSoundManager::PlayMusic(const std::string& piece) {
    currentMusic_ = piece;
    music_->play(hub::music(piece));
}

void BrainGamesSoundManager::ToggleFx() {
    Sound::set_effects_on(!Sound::effects_on());
    Preferences::set("fxEnable", Sound::effects_on() ? 1 : 0);
}

void BrainGamesSoundManager::ToggleMusic() {
    Sound::set_music_on(!Sound::music_on());
    Preferences::set("musicEnable", Sound::music_on() ? 1 : 0);
    // Switching on starts the last requested piece from its beginning, which is why PlayMusic
    // remembers it.
    if (Sound::music_on()) PlayMusic(currentMusic_);
}

}  // namespace vt::brain
