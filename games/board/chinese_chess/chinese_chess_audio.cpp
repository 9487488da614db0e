#include "games/board/chinese_chess/chinese_chess_audio.h"

#include "hub/game.h"

namespace vt::chinese_chess {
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

}  // namespace vt::chinese_chess
