/*
 * A plain search maps the game's name to an effect: the first match plays, and an unknown name
 * stays silent.
 */
#include "games/arcade/lane_runner/sound_manager.h"

#include "games/arcade/lane_runner/track.h"
#include "hub/game.h"

namespace vt::lane_runner {

void Parkour_SoundManager::PlayingSound(std::string_view name) const {
    for (const SoundGroup& sound : sound_List)
        if (sound.soundName == name) return hub::play(sound.audioClip);
}

Sequence Parkour_SoundManager::StartBGM() {
    co_await seconds(0.5);
    // Reads Instance without a check, so the scene needs a track.
    co_await until([] { return Parkour_PatternSystem::Instance->loadingComplete; });
    bgmSound->play();
}

}  // namespace vt::lane_runner
