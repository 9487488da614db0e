#pragma once

#include <string>

#include "engine/sound/sound_source.h"

namespace vt::brain {

inline constexpr const char* music_mainMenuThem = "BrainMenu";
inline constexpr const char* music_inGameTheme = "BrainPlay";
inline constexpr const char* music_winTheme = "BrainWin";

/// The music of the scene, and the player's two switches, which are kept.
class BrainGamesSoundManager : public Component {
  public:
    /// From its start.
    void PlayMusic(const std::string& piece);
    const std::string& currentMusic() const { return currentMusic_; }
    void ToggleFx();
    void ToggleMusic();

    void on_created() override;

  private:
    Ref<SoundSource> music_;
    std::string currentMusic_;
};

}  // namespace vt::brain
