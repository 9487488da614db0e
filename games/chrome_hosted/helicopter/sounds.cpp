/*
 * Plays an effect by taking its number as the place in a table of clips, and checks the stored
 * setting first for those clips that it can silence.
 */
#include "games/chrome_hosted/helicopter/sounds.h"

#include "engine/storage/preferences.h"
#include "games/chrome_hosted/helicopter/const.h"
#include "hub/game.h"

namespace vt::helicopter {
namespace {

struct Recording {
    const char* name;
    float volume = 1;
    // Heard even when the setting is off, as the panel and the calls after a run are.
    bool always = false;
};

// In the order of the effects.
constexpr Recording clips[] = {
    {"CoinCollect", 0.5f},    {"PanelOpen", 0.7f, true}, {"ExplosionBig"},         {"Laser", 0.3f},
    {"Laser", 0.25f},         {"Rocket", 0.4f},          {"CallRescued"},          {"Explosion", 0.8f},
    {"ExplosionSmall", 0.7f}, {"ExplosionBig"},          {"HitMetal", 0.6f},       {"Win"},
    {"CallVictory", 1, true}, {"Great", 1, true},        {"Amazing", 1, true},     {"CallAgain", 1, true},
    {"CallAlmost", 1, true},  {"CallCheer", 1, true},    {"CallReadyGo", 1, true}, {"HitSoft"}};

// With nothing stored the value is 1, so sounds are on at first.
bool sounds_on() {
    return Preferences::integer(Helicopter_Const::SOUND, 1) == 1;
}

}  // namespace

void Helicopter_SoundManager::play(Effect effect) {
    // A new effect needs its clip at the same place in the table, or the later effects play the
    // wrong ones.
    const Recording& clip = clips[static_cast<int>(effect)];
    if (clip.always || sounds_on()) hub::play(clip.name, clip.volume);
}

void Helicopter_SoundManager::stop_chopping() {
    if (sounds_on()) chopGoingLoop->stop();
}

}  // namespace vt::helicopter
