/*
 * Plays sounds by id, with a new child object and SoundSource for each accepted call, so that one
 * sound can overlap itself. Sounds that play once are cleared away by on_frame when they end,
 * while loops stay until they are stopped. Two switches, one for music and one for effects, decide
 * whether Play does anything, and they are what the managers save.
 */
#include "games/level_packs/framework/sounds.h"

#include <algorithm>

#include "hub/game.h"
#include "hub/game_date_manager.h"

namespace vt::level_packs {

SoundPlayer::SoundInfo effect(const std::string& id, const std::string& clip, float volume) {
    return {.id = id, .audioClip = GameDateManager::GetSoundMusicDic(clip), .clipVolume = volume};
}

SoundPlayer::SoundInfo random_music() {
    return {.id = "music",
            .audioClip = hub::random_music(),
            .type = SoundPlayer::SoundType::Music,
            .playAndLoopOnStart = true,
            .clipVolume = 0.8f};
}

void SoundPlayer::Play(const std::string& id, bool loop, float playDelay) {
    const auto info = std::find_if(soundInfos.begin(), soundInfos.end(),
                                   [&id](const SoundInfo& each) { return each.id == id; });
    if (info == soundInfos.end()) {
        log_error("[SoundManager] There is no Sound Info with the given id: " + id);
        return;
    }
    const bool music = info->type == SoundType::Music;
    // A sound refused here is not caught up on later; switching its type on starts just the
    // entries with playAndLoopOnStart.
    if (!(music ? IsMusicOn : IsSoundEffectsOn)) return;
    auto& source = Object::make("sound_" + id, object()).add<SoundSource>();
    source.set_music(music);
    source.set_clip(info->audioClip);
    source.set_loop(loop);
    source.set_volume(info->clipVolume);
    if (playDelay > 0)
        source.delay("play", playDelay, [&source] { source.play(); });
    else
        source.play();
    (loop ? loopingAudioSources : playingAudioSources).push_back({*info, source});
}

void SoundPlayer::on_frame() {
    std::erase_if(playingAudioSources, [](const PlayingSound& sound) {
        if (!sound.audioSource) return true;
        // A delayed sound is not playing yet; without the test for the waiting call it would be
        // destroyed before it was heard.
        if (sound.audioSource->playing() || sound.audioSource->is_pending("play")) return false;
        destroy(sound.audioSource->object());
        return true;
    });
}

void SoundPlayer::play_loops(const Meant& meant) {
    for (const SoundInfo& info : soundInfos)
        if (info.playAndLoopOnStart && meant(info)) Play(info.id, true);
}

void SoundPlayer::stop(const Meant& meant) {
    for (auto* sounds : {&playingAudioSources, &loopingAudioSources})
        std::erase_if(*sounds, [&meant](const PlayingSound& sound) {
            if (!meant(sound.soundInfo)) return false;
            // The source may be gone already, with its object; the entry is dropped all the same.
            if (sound.audioSource) {
                sound.audioSource->stop();
                destroy(sound.audioSource->object());
            }
            return true;
        });
}

void SoundPlayer::Stop(const std::string& id) {
    stop([&id](const SoundInfo& info) { return info.id == id; });
}

void SoundPlayer::Stop(SoundType type) {
    stop([type](const SoundInfo& info) { return info.type == type; });
}

void SoundPlayer::SetSoundTypeOnOff(SoundType type, bool isOn) {
    bool& is_on = type == SoundType::Music ? IsMusicOn : IsSoundEffectsOn;
    // Switching on twice would otherwise start a second set of loops over the first.
    if (is_on == isOn) return;
    // Has to be set before play_loops, since Play asks the switch.
    is_on = isOn;
    if (isOn)
        play_loops([type](const SoundInfo& info) { return info.type == type; });
    else
        Stop(type);
}

Json SoundPlayer::switches() const {
    return {{"is_music_on", IsMusicOn}, {"is_sound_effects_on", IsSoundEffectsOn}};
}

// Sets the flags without starting or stopping anything. A null save, as when nothing is kept,
// turns both on.
void SoundPlayer::set_switches(const Json& save) {
    IsMusicOn = saved(save, "is_music_on", true);
    IsSoundEffectsOn = saved(save, "is_sound_effects_on", true);
}

void LinePuzzleGame_SoundManager::on_created() {
    LinePuzzleGame_SaveManager* manager = LinePuzzleGame_SaveManager::Instance();
    if (!manager) return;
    manager->Register(*this);
    // Loaded at creation, so that on_started finds the kept switches and does not start music that
    // was turned off.
    set_switches(manager->LoadSave(*this).value_or(Json()));
}

}  // namespace vt::level_packs
