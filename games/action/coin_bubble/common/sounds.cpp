/*
 * Plays effects and keeps the sound setting. Each source is looked up by its tag at the moment of
 * use, so a missing object means silence and not an error. The players hand their effect to
 * play_on, while a toggle stores its state and applies it to its source, its image and the
 * engine's effects.
 */
#include "games/action/coin_bubble/common/sounds.h"

#include <algorithm>

#include "engine/scene/random.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "engine/ui/image.h"
#include "hub/game_date_manager.h"

namespace vt::coin_bubble {

SoundSource* source_of(const std::string& tag) {
    const Object* object = tag.empty() ? nullptr : find_tagged(tag);
    return object ? object->get<SoundSource>() : nullptr;
}

void play_on(const std::string& tag, const std::string& effect) {
    if (effect.empty()) return;
    if (SoundSource* source = source_of(tag)) source->play_once(GameDateManager::GetSoundMusicDic(effect));
}

void play_plain(const std::string& effect) {
    // FZKPlaySound leaves its random pitch on the source, so it has to be set back before a plain
    // effect.
    if (SoundSource* source = source_of(effects_tag)) source->set_pitch(1);
    play_on(effects_tag, effect);
}

void DBXPlaySound::on_started() {
    if (playOnStart) run(play_later());
}

Sequence DBXPlaySound::play_later() {
    if (playDelay > 0) co_await seconds(playDelay);
    play_on(soundSourceTag, sound);
}

void FZKPlaySound::on_started() {
    if (playOnStart) PlaySound(sound);
}

void FZKPlaySound::PlaySound(const std::string& effect) {
    if (effect.empty()) return;
    if (SoundSource* source = source_of(soundSourceTag))
        source->set_pitch(Random::real(pitchRange.x, pitchRange.y));
    play_on(soundSourceTag, effect);
}

void DBXToggleSound::on_created() {
    const SoundSource* source = source_of(soundObjectTag);
    // Without a stored setting the source's present volume counts, or 1 where there is no source.
    // A stored 0.4 becomes 0 and 0.5 becomes 1, and SetSound writes the result back.
    const float stored = Preferences::real(playerPref, source ? source->volume() : currentState);
    currentState = stored < 0.5f ? 0 : 1;  // a switch knows nothing between
    SetSound();
}

void DBXToggleSound::SetSound() {
    Preferences::set(playerPref, currentState);
    if (Image* image = get<Image>()) image->tint.a = currentState == 1 ? 1 : 0.5f;
    if (SoundSource* source = source_of(soundObjectTag)) source->set_volume(currentState);
    Sound::set_effects_on(currentState == 1);  // buttons click by themselves
}

void DBXToggleSound::ToggleSound() {
    currentState = 1 - currentState;
    SetSound();
}

void DBXGlobalMusic::on_created() {
    // make_music sets the tag before it adds this component, so the list holds this object too,
    // and a size of 2 means one other.
    const std::vector<Object*> all = all_tagged(musicTag);
    const bool others_stay = std::any_of(all.begin(), all.end(), [](const Object* each) {
        const DBXGlobalMusic* music = each->get<DBXGlobalMusic>();
        return music && music->instanceTime <= 0;
    });
    if (all.size() >= 2 && others_stay) destroy(object());
}

}  // namespace vt::coin_bubble
