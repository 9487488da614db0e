#pragma once

#include <string>

#include "engine/sound/sound_source.h"

namespace vt::coin_bubble {

// Who plays what, and the setting for all of it: 1 is on, 0 is off.
inline constexpr const char* effects_tag = "GameController";
inline constexpr const char* music_tag = "Music";
inline constexpr const char* sound_key = "SoundVolume";

/// The source of the object with that tag; null where there is none.
SoundSource* source_of(const std::string& tag);
/// Plays a sound effect once on it, as high as the one before.
void play_on(const std::string& tag, const std::string& effect);
/// Plays one on the source for effects, at its own pitch.
void play_plain(const std::string& effect);

/// Plays its sound when it starts, or a little later.
class DBXPlaySound : public Component {
  public:
    std::string sound;
    bool playOnStart = true;
    float playDelay = 0;
    std::string soundSourceTag = effects_tag;

    void on_started() override;

  private:
    Sequence play_later();
};

/// Plays sounds a little higher or lower each time.
class FZKPlaySound : public Component {
  public:
    std::string sound;
    std::string soundSourceTag = effects_tag;
    bool playOnStart = true;
    vec2 pitchRange{0.9f, 1.1f};

    void PlaySound(const std::string& effect);
    void on_started() override;
};

/// Switches a sound source on and off. All switches share one stored setting. Stands on the switch's image,
/// which is faint while it is off.
class DBXToggleSound : public Component {
  public:
    std::string soundObjectTag = effects_tag;
    std::string playerPref = sound_key;

    void ToggleSound();
    void SetSound();

    void on_created() override;

  private:
    float currentState = 1;
};
using FZKToggleSound = DBXToggleSound;

/// The scene's music. Where others play already, it goes.
class DBXGlobalMusic : public Component {
  public:
    std::string musicTag = music_tag;
    float instanceTime = 0;

    void on_created() override;
};

}  // namespace vt::coin_bubble
