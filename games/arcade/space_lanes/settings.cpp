/*
 * Keeps two switches in the preferences and makes icons and sound follow them. A change is stored
 * first and then read back by the same functions that run at the start, so what is shown and heard
 * comes from what is stored.
 */
#include "games/arcade/space_lanes/settings.h"

#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"

namespace vt::space_lanes {
namespace {

constexpr const char* sounds = "Sounds";
constexpr const char* vibration = "Vibration";

// Puts the game's name in front, as in "SpaceAdventureSounds", to keep its keys apart from others.
std::string key(const std::string& name) {
    return "SpaceAdventure" + name;
}

}  // namespace

void SpaceAdventureSettings::on_started() {
    SetSounds();
    SetVibration();
}

bool SpaceAdventureSettings::GetSetting(const std::string& name) {
    // A switch never touched counts as on; any stored number but 1 counts as off.
    return Preferences::integer(key(name), 1) == 1;
}

void SpaceAdventureSettings::ChangeSetting(const std::string& name, bool state) {
    Preferences::set(key(name), state ? 1 : 0);
}

void SpaceAdventureSettings::SetSounds() {
    const bool on = GetSetting(sounds);
    soundImage->picture = on ? soundOn : soundOff;
    // The volume belongs to the host, which raises it when it goes on after a pause.
    Sound::set_music_on(on);
    Sound::set_effects_on(on);
}

void SpaceAdventureSettings::SetVibration() {
    vibrationImage->picture = GetSetting(vibration) ? vibrationOn : vibrationOff;
}

void SpaceAdventureSettings::ChangeSounds() {
    ChangeSetting(sounds, !GetSetting(sounds));
    // Storing alone changes nothing that is seen or heard, so this has to follow it.
    SetSounds();
}

void SpaceAdventureSettings::ChangeVibration() {
    ChangeSetting(vibration, !GetSetting(vibration));
    SetVibration();
}

}  // namespace vt::space_lanes
