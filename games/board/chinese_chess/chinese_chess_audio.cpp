#include "games/board/chinese_chess/chinese_chess_audio.h"

#include "engine/sound/sound.h"
#include "hub/game.h"

namespace vt::chinese_chess {
namespace {

/// By their indexes; those without a name are never played.
constexpr const char* audioclips[] = {nullptr,   "PiecePlace", "PieceTake", nullptr,
                                      "Warning", nullptr,      "Win",       "Lose"};
/// The calm ones, to think by.
constexpr const char* audioBGClips[] = {"BGM_05", "BGM_00", "BGM_10", "BGM_09"};

}  // namespace

void ChineChessAudioSouceManager::PlaySound(int soundIndex) {
    hub::play(audioclips[soundIndex]);
}

void ChineChessAudioSouceManager::ChangeBGM(int soundIndex) {
    audioSource->stop();
    audioSource->play(hub::music(audioBGClips[soundIndex]));
}

void ChineChessAudioSouceManager::switch_music() {
    const bool on = !Sound::music_on();
    Sound::set_music_on(on);
    if (on) ChangeBGM(piece_ = (piece_ + 1) % static_cast<int>(std::size(audioBGClips)));
}

}  // namespace vt::chinese_chess
