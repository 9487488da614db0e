#include "games/panel_hosted/sliding_bars/sound_manager.h"

#include "engine/scene/random.h"
#include "engine/sound/sound.h"
#include "games/panel_hosted/sliding_bars/entity.h"
#include "hub/game.h"

namespace vt::sliding_bars {
namespace {

constexpr const char* ClipSystem[] = {"ButtonClick", "PanelOpen"};
constexpr const char* ClipGameSound[] = {
    "Denied",             // a move is refused, or ends where it began
    "BarquellBreak1",     // bars break
    "BarquellBreak2",     //
    "Fuse",               // a bomb is lit
    "Explosion",          // and goes off
    "HitStone",           // a stone cracks
    "BarquellMove",       // a bar was moved
    "BarquellMoveBomb",   // a bomb
    "BarquellMoveStone",  // a stone
    "",                   //
    "PanelClose",         // the settings close
    "Lose",               // game over
    "",                   //
    "NewRecord",          // with a new best score
    "ButtonClick",        // home
    "",                   //
    "PowerUp",            // a magnet was earned
    "Unlock",             // and reaches its button
    "Magnet",             // a magnet at work
    "BarquellLift",       // lifts a bar
    "Whoosh",             // comes
    "Swish",              // and goes
};

}  // namespace

void Barquell_SoundManager::on_started() {
    BGAudioSource->set_volume(Barquell_Entity::IsSoundSave());
}

void Barquell_SoundManager::SystemSound(int num) {
    hub::play(ClipSystem[num]);
}

void Barquell_SoundManager::GameSound(int num) {
    hub::play(ClipGameSound[num]);
}

void Barquell_SoundManager::ComboSound(int num) {
    hub::play("Combo", 1, Sound::pitch_of_note(num));
}

void Barquell_SoundManager::break_sound() {
    GameSound(Random::range(1, 3));
}

void Barquell_SoundManager::SoundPower(float power) {
    BGAudioSource->set_volume(power);
    Barquell_Entity::set_IsSoundSave(power);
}

void Barquell_SoundManager::SwitchMusicCallback() {
    BGAudioSource->play(hub::random_music());
}

}  // namespace vt::sliding_bars
