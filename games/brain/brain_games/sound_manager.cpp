/*
 * Reads the switches for effects and music from the preferences, passes them to the engine and
 * stores each change at once. PlayMusic needs the player made in on_created.
 */
#include "games/brain/brain_games/sound_manager.h"

#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "hub/game.h"

namespace vt::brain_games {

void BrainGamesSoundManager::on_created() {
    // Where nothing is stored yet, the 1 leaves both switched on.
    effects_on = Preferences::integer("fxEnable", 1) != 0;
    music_on = Preferences::integer("musicEnable", 1) != 0;
    // Applied before the music player is added, so the stored choice already holds for it.
    apply();
    music_ = hub::add_music(object());
}

void BrainGamesSoundManager::apply() const {
    Sound::set_effects_on(effects_on);
    Sound::set_music_on(music_on);
}

void BrainGamesSoundManager::PlayMusic(const std::string& piece) {
    currentMusic_ = piece;
    music_->set_volume(piece == music_inGameTheme ? 0.5f : 0.8f);  // who counts wants quiet
    music_->play(hub::music(piece));
}

void BrainGamesSoundManager::ToggleFx() {
    effects_on = !effects_on;
    Preferences::set("fxEnable", effects_on ? 1 : 0);
    apply();
}

void BrainGamesSoundManager::ToggleMusic() {
    music_on = !music_on;
    Preferences::set("musicEnable", music_on ? 1 : 0);
    apply();
}

}  // namespace vt::brain_games
