/*
 * Plays the board game's effects and its background music, both chosen by index.
 */
#pragma once

#include "engine/sound/sound_source.h"

namespace vt::chess {

class ChineChessAudioSouceManager : public Component {
  public:
    /// The calm ones, to think by.
    static constexpr const char* audioBGClips[] = {"BGM_05", "BGM_00", "BGM_10", "BGM_09"};
    // Indexes into audioclips in audio.cpp: capture is 2, PieceTake there, so the two must change
    // together.
    enum Effect { move = 1, capture = 2, check = 4, game_end = 6, computer_won = 7 };

    Ref<SoundSource> audioSource;

    void PlaySound(int soundIndex);
    void ChangeBGM(int soundIndex);
};

}  // namespace vt::chess
