/*
 * Applies the stored sound switch to the engine at creation and at each change, while vibration is
 * checked against its setting at each call.
 */
#include "games/arcade/knife_throw/sound_manager.h"

#include "engine/platform/vibration.h"
#include "engine/sound/sound.h"
#include "games/arcade/knife_throw/game_manager.h"

namespace vt::knife_throw {

void JabwoodSoundManager::on_created() {
    Sound::set_effects_on(JabwoodGameManager::Sound());
}

void JabwoodSoundManager::SwitchSound(bool on) {
    JabwoodGameManager::SetSound(on);
    Sound::set_effects_on(on);
}

void JabwoodSoundManager::playVibrate() {
    if (JabwoodGameManager::Vibration()) vibrate();
}

}  // namespace vt::knife_throw
