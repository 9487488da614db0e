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

std::shared_ptr<const SoundClip> GameDateManager::random_music() {
    return ResourceManager::GetInstance().loadLoopAB<SoundClip>(
        ResourceConst::StreamingAssets::BACKGROUNDMUSIC(),
        GameConst::GameConfigDate::GetBackgroundMusicDicRandName(), true);
}

std::shared_ptr<const Picture> GameDateManager::picture(const std::string& game, const std::string& name) {
    return ResourceManager::GetInstance().loadAB<Picture>(
        ResourceConst::StreamingAssets::GAMERESOURCES() + game, name);
}

}  // namespace vt
