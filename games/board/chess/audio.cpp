#include "games/board/chess/audio.h"

#include "hub/game.h"

namespace vt::chess {
namespace {

/// By their indexes; those without a name are never played.
constexpr const char* audioclips[] = {nullptr,   "PiecePlace", "PieceTake", nullptr,
                                      "Warning", nullptr,      "Win",       "Lose"};

}  // namespace

void ChineChessAudioSouceManager::PlaySound(int soundIndex) {
    hub::play(audioclips[soundIndex]);
}

void ChineChessAudioSouceManager::ChangeBGM(int soundIndex) {
    audioSource->stop();
    audioSource->play(hub::music(audioBGClips[soundIndex]));
}

}  // namespace vt::chess
