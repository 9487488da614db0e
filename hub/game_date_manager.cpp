/*
 * Fetches a sound effect by name from the sound bundle through the resource manager, for hub::play
 * and the effect sources.
 */
#include "hub/game_date_manager.h"

#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {

std::shared_ptr<const SoundClip> GameDateManager::GetSoundMusicDic(const std::string& name) {
    return ResourceManager::GetInstance().loadAB<SoundClip>(ResourceConst::StreamingAssets::SOUNDMUSIC(),
                                                            name);
}

}  // namespace vt
