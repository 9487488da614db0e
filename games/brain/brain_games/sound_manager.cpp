#include "games/brain/brain_games/sound_manager.h"

#include "engine/scene/object.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt::brain_games {

void BrainGamesSoundManager::on_created() {
    effects_on = Preferences::integer("fxEnable", 1) != 0;
    music_on = Preferences::integer("musicEnable", 1) != 0;
    apply();
    music_ = object().add<SoundSource>([](SoundSource& source) {
        source.set_music(true);
        source.set_loop(true);
    });
}

void BrainGamesSoundManager::apply() const {
    Sound::set_effects_on(effects_on);
    Sound::set_music_on(music_on);
}

void BrainGamesSoundManager::PlayMusic(const std::string& piece) {
    currentMusic_ = piece;
    // Who counts wants quiet.
    music_->set_volume(piece == music_inGameTheme ? 0.5f : 0.8f);
    music_->play(ResourceManager::GetInstance().loadLoopAB<SoundClip>(
        ResourceConst::StreamingAssets::BACKGROUNDMUSIC(), piece, true));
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
