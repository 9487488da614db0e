#pragma once

#include "engine/sound/sound_source.h"

namespace vt::chinese_chess {

class ChineChessAudioSouceManager : public Component {
  public:
    enum Effect { move = 1, capture = 2, check = 4, game_end = 6, computer_won = 7 };

    Ref<SoundSource> audioSource;

    void PlaySound(int soundIndex);
    void ChangeBGM(int soundIndex);
    /// Off, or on with the next piece.
    void switch_music();

  private:
    int piece_ = 0;
};

}  // namespace vt::chinese_chess
