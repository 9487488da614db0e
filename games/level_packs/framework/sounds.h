/*
 * Declares a sound player that looks up its entries by id, and two managers that join it to the
 * two ways of saving. Each manager registers and loads its switches when created, before the
 * player starts its loops. Buttons reach a manager through a small component that passes on an id
 * at each press.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/sound/sound_source.h"
#include "engine/ui/button.h"
#include "games/level_packs/framework/saves.h"

namespace vt::level_packs {

/// Plays a scene's sounds and music by their ids.
class SoundPlayer : public Component {
  public:
    enum class SoundType { SoundEffect, Music };
    struct SoundInfo {
        std::string id;
        std::shared_ptr<const SoundClip> audioClip;
        SoundType type = SoundType::SoundEffect;
        // Starts with the player and again whenever its type is switched on.
        bool playAndLoopOnStart = false;
        float clipVolume = 1;
    };

    // Looked up by id from the front, so of two entries with the same id the first is played.
    std::vector<SoundInfo> soundInfos;
    // While sounds run, change it through SetSoundTypeOnOff; setting the field alone neither stops
    // nor starts a loop.
    bool IsMusicOn = true;
    bool IsSoundEffectsOn = true;

    void Play(const std::string& id, bool loop = false, float playDelay = 0);
    void Stop(const std::string& id);
    void Stop(SoundType type);
    void SetSoundTypeOnOff(SoundType type, bool isOn);

    void on_started() override {
        play_loops([](const SoundInfo&) { return true; });
    }
    void on_frame() override;

  protected:
    Json switches() const;
    /// Both on where nothing is kept yet.
    void set_switches(const Json& save);

  private:
    struct PlayingSound {
        // A copy, so that Stop still matches by id or type after soundInfos has changed.
        SoundInfo soundInfo;
        Ref<SoundSource> audioSource;
    };
    using Meant = std::function<bool(const SoundInfo&)>;

    void play_loops(const Meant& meant);
    void stop(const Meant& meant);

    std::vector<PlayingSound> playingAudioSources;
    // Not swept by on_frame; entries leave through stop().
    std::vector<PlayingSound> loopingAudioSources;
};

/// An effect of the content, and music at random that plays from the start.
SoundPlayer::SoundInfo effect(const std::string& id, const std::string& clip, float volume = 1);
SoundPlayer::SoundInfo random_music();

class ShuntboxSoundManager : public ShuntboxSaveableManager<ShuntboxSoundManager, SoundPlayer> {
  public:
    std::string SaveId() const override { return "sound_manager"; }
    Json Save() override { return switches(); }
    // Whether a save exists does not matter here, since empty data already means both on.
    void LoadSaveData(bool, const Json& saveData) override { set_switches(saveData); }

    void on_created() override { InitSave(); }
};

class LinePuzzleGame_SoundManager
    : public LinePuzzleGame_SingletonComponent<LinePuzzleGame_SoundManager, SoundPlayer>,
      public LinePuzzleGame_ISaveable {
  public:
    // After the save manager's -300, so that on_created can register with it.
    static constexpr int run_order = -200;

    std::string SaveId() const override { return "sound_manager"; }
    Json Save() override { return switches(); }

    void on_created() override;
};

/// Lets its object's button be heard.
template <class Manager>
class ButtonSound : public Component {
  public:
    std::string soundId;

    void on_created() override {
        need<Button>().on_click_do([this] {
            // The manager is looked up at the press, so the button may be created before it; with
            // none, the press is silent.
            if (Manager::Exists()) Manager::Instance()->Play(soundId);
        });
    }
};

using ShuntboxButtonSound = ButtonSound<ShuntboxSoundManager>;
using LinePuzzleGame_ButtonSound = ButtonSound<LinePuzzleGame_SoundManager>;

}  // namespace vt::level_packs
