#pragma once

#include "engine/sound/sound_source.h"

namespace vt::ball_path {

/// Holds a source for each sound of the game, and the music, which plays on from scene to scene.
class BS_SoundManager : public Component {
  public:
    inline static Ref<BS_SoundManager> instance;

    Ref<SoundSource> moveTileSound;
    Ref<SoundSource> star1Sound, star2Sound, star3Sound;
    Ref<SoundSource> pathCompletedSound;
    Ref<SoundSource> hintSound;
    Ref<SoundSource> scoreSound;
    Ref<SoundSource> goalSound;
    Ref<SoundSource> rollSound;  // goes on while the ball rolls
    Ref<SoundSource> music;

    /// Only while the player has sound on.
    void PlaySound(SoundSource& source);
    /// Follows the player's switch: the music begins or stops, and no panel clicks while sound is off.
    void follow_switch();

    void on_created() override;
};

}  // namespace vt::ball_path
