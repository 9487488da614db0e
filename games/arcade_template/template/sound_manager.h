#pragma once

#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "games/arcade_template/template/manager.h"
#include "games/arcade_template/template/named_sound.h"
#include "games/common/event.h"
#include "hub/game.h"

namespace vt::arcade_template {

/// What a game has besides the sounds that all have: specialized in its `variant.h`.
template <const Variant& variant>
struct OwnSounds {};

/// The game's sounds by name, its music, and the stored switches for both:
///
///     TK_SoundManager& sounds = *TK_SoundManager::Instance;
///     sounds.PlaySound(sounds.jump);
template <const Variant& variant>
class SoundManager : public Manager<SoundManager<variant>, variant.other_managers>,
                     public OwnSounds<variant> {
  public:
    static constexpr int run_order = -10;
    static inline Event<bool> MusicStatusChanged;
    static inline Event<bool> SoundStatusChanged;

    /// So many plays of one sound may overlap.
    int maxSimultaneousSounds = 7;

    /// The music: "BGM_00" to "BGM_10".
    std::string background;
    NamedSound button{"ButtonClick"}, coin{"CoinCollect"}, gameOver{"Lose"}, tick{"Tick"}, rewarded{"Win"},
        unlock{"Unlock"};

    enum class PlayingState { Playing, Paused, Stopped };
    PlayingState musicState() const { return music_state_; }

    bool IsMusicOff() const { return Preferences::integer(variant.music, 1) == 0; }
    bool IsSoundOff() const { return Preferences::integer(variant.effects, 1) == 0; }
    void SetMusicOn(bool is_on) {
        const bool changes = is_on == IsMusicOff();
        Preferences::set(variant.music, is_on ? 1 : 0);
        Sound::set_music_on(is_on);
        if (changes) MusicStatusChanged(is_on);
    }
    void SetSoundOn(bool is_on) {
        const bool changes = is_on == IsSoundOff();
        Preferences::set(variant.effects, is_on ? 1 : 0);
        Sound::set_effects_on(is_on);
        if (changes) SoundStatusChanged(is_on);
    }
    /// Music that is switched off pauses, and goes on where it was.
    void ToggleMusic() {
        const bool on = IsMusicOff();
        SetMusicOn(on);
        on ? ResumeMusic() : PauseMusic();
    }
    void ToggleSound() { SetSoundOn(IsSoundOff()); }

    void PlayMusic(const std::string& piece, bool loop = true) {
        if (piece.empty()) return;
        music_->set_loop(loop);
        music_->play(hub::music(piece));
        music_state_ = PlayingState::Playing;
    }
    void PauseMusic() {
        if (music_state_ != PlayingState::Playing) return;
        music_->pause();
        music_state_ = PlayingState::Paused;
    }
    void ResumeMusic() {
        if (music_state_ != PlayingState::Paused) return;
        music_->resume();
        music_state_ = PlayingState::Playing;
    }
    void StopMusic() {
        music_->stop();
        music_state_ = PlayingState::Stopped;
    }

    /// Plays over each other grow softer: the n-th is 1/n as loud.
    void PlaySound(NamedSound& sound, float max_volume = 1) { this->run(play_limited(sound, max_volume)); }

    void on_created() override {
        music_ = hub::add_music(this->object());
        if (variant.plays_music == Variant::Music::always) PlayMusic(background);
    }
    void on_started() override {
        SetMusicOn(!IsMusicOff());
        SetSoundOn(!IsSoundOff());
    }

  private:
    Sequence play_limited(NamedSound& sound, float volume) {
        if (sound.playing >= maxSimultaneousSounds) co_return;
        ++sound.playing;
        co_await seconds(sound.play(volume / static_cast<float>(sound.playing)) * variant.sound_slot);
        --sound.playing;
    }

    Ref<SoundSource> music_;
    PlayingState music_state_ = PlayingState::Stopped;
};

}  // namespace vt::arcade_template
