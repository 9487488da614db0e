/*
 * Looks the effect up by name and plays the clip; without a name or a clip the returned length is
 * 0.
 */
#include "games/arcade_template/template/named_sound.h"

#include "engine/sound/sound.h"
#include "hub/game_date_manager.h"

namespace vt::arcade_template {

float NamedSound::play(float volume) const {
    if (effect.empty()) return 0;
    const auto clip = GameDateManager::GetSoundMusicDic(effect);
    Sound::play(clip, volume);
    return clip ? clip->seconds() : 0;
}

}  // namespace vt::arcade_template
