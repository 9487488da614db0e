/*
 * Gives each handled event a fixed clip name, so a further sound needs a handler here and its
 * subscription in on_created.
 */
#pragma once

#include "engine/sound/sound_source.h"

namespace vt::drift_car {

/// Plays the game's sounds on one source: each cuts off the one before.
class Cindral_SoundManager : public Component {
  public:
    // Has to be set before the first event arrives, as PlaySound uses it unchecked.
    Ref<SoundSource> audioSource;

    void on_created() override;

  private:
    void PlaySound(const char* clip);
    void OnUpgradeSucceed() { PlaySound("Upgrade"); }
    void OnUpgradeFailed() { PlaySound("Denied"); }
    void OnCoinPickedUp() { PlaySound("CoinCollect"); }
    // The parameter is there only to match CircleFilled's argument.
    void OnCircleFilled(class Cindral_Circle&) { PlaySound("PowerUp"); }
    void OnGamePaused() { PlaySound("PanelOpen"); }
    void OnGameResumed() { PlaySound("PanelClose"); }
    void OnGameFinished() { PlaySound("PowerDown"); }
    void RequestStoreShow() { PlaySound("Select"); }
    void OnStoreClose() { PlaySound("Select"); }
    void OnSkinChanged() { PlaySound("Unlock"); }
    void OnSkinUnlockFailed() { PlaySound("Denied"); }
};

}  // namespace vt::drift_car
