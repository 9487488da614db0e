#include "hub/game_date_manager.h"

#include "hub/game_const.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {

std::shared_ptr<const SoundClip> GameDateManager::GetSoundMusicDic(const std::string& name) {
    return ResourceManager::GetInstance().loadAB<SoundClip>(ResourceConst::StreamingAssets::SOUNDMUSIC(),
                                                            name);
}

SoundSource& GameDateManager::add_sound(Object& object, const std::string& name) {
    return object.add<SoundSource>([&](SoundSource& source) { source.set_clip(GetSoundMusicDic(name)); });
}

std::shared_ptr<const SoundClip> GameDateManager::music(const std::string& name) {
    return ResourceManager::GetInstance().loadLoopAB<SoundClip>(
        ResourceConst::StreamingAssets::BACKGROUNDMUSIC(), name, true);
}
std::shared_ptr<const SoundClip> GameDateManager::random_music() {
    return music(GameConst::GameConfigDate::GetBackgroundMusicDicRandName());
}

SoundSource& GameDateManager::add_music(Object& object, std::shared_ptr<const SoundClip> piece) {
    return object.add<SoundSource>([&](SoundSource& source) {
        source.set_music(true);
        source.set_loop(true);
        source.set_volume(0.8f);
        source.set_plays_when_enabled(piece != nullptr);
        source.set_clip(std::move(piece));
    });
}

std::shared_ptr<const Picture> GameDateManager::picture(const std::string& game, const std::string& name) {
    return ResourceManager::GetInstance().loadAB<Picture>(
        ResourceConst::StreamingAssets::GAMERESOURCES() + game, name);
}

}  // namespace vt
