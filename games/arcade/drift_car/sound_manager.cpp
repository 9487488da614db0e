/*
 * Ties the game's events to the handlers that play their sounds, all through one source.
 */
#include "games/arcade/drift_car/sound_manager.h"

#include "games/arcade/framework/events.h"
#include "hub/game_date_manager.h"

namespace vt::drift_car {

void Cindral_SoundManager::on_created() {
    using Sounds = Cindral_SoundManager;
    // An event logs a duplicate subscription but still keeps it, so running this twice for one
    // component would call each handler twice.
    Cindral_Events::UpgradeSucceed += handler<&Sounds::OnUpgradeSucceed>(*this);
    Cindral_Events::UpgradeFailed += handler<&Sounds::OnUpgradeFailed>(*this);
    Cindral_Events::CoinPickedUp += handler<&Sounds::OnCoinPickedUp>(*this);
    Cindral_Events::CircleFilled += handler<&Sounds::OnCircleFilled>(*this);
    Cindral_Events::GamePaused += handler<&Sounds::OnGamePaused>(*this);
    Cindral_Events::GameResumed += handler<&Sounds::OnGameResumed>(*this);
    Cindral_Events::GameFinished += handler<&Sounds::OnGameFinished>(*this);
    Cindral_Events::RequestStoreShow += handler<&Sounds::RequestStoreShow>(*this);
    Cindral_Events::StoreClose += handler<&Sounds::OnStoreClose>(*this);
    // A purchase ends in SkinChanged too, so this one sound serves both buying a car and switching
    // to an owned one.
    Cindral_Events::SkinChanged += handler<&Sounds::OnSkinChanged>(*this);
    Cindral_Events::SkinUnlockFailed += handler<&Sounds::OnSkinUnlockFailed>(*this);
}

void Cindral_SoundManager::PlaySound(const char* clip) {
    audioSource->play(GameDateManager::GetSoundMusicDic(clip));
}

}  // namespace vt::drift_car
