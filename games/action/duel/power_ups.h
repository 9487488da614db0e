#pragma once

#include <string>
#include <vector>

#include "engine/motion/animator.h"
#include "games/action/duel/startable.h"

namespace vt::duel {

class DuelmarkPlayerScoreCounter;
class Fighter;

/// The zone in the middle: from time to time it gives those who are in it something, for as long as they
/// stay.
class DuelmarkPlayerPowerUpManager : public Component, public DuelmarkPlayerIStartable {
  public:
    float powerUpRadius = 2;
    float minPowerUpDuration = 6;
    float maxPowerUpDuration = 10;
    float minBreakDuration = 5;
    float maxBreakDuration = 8;
    float healthRegenRate = 0.05f;
    float damageIncreaseRate = 1.5f;
    float cooldownReductionRate = 0.6f;
    bool canTripleShoot = true;
    Ref<Animator> powerupZone;
    /// Health, damage, quick shots, triple shots, shield.
    std::vector<Ref<Object>> PowerupIcons;

    bool powerUpIsOn = false;

    void StartGame() override;
    /// Ends the changes for good, those that are due too.
    void StopPowerUps();
    /// The tutorial's: one that it names, until it ends it.
    void StartPowerUp(const std::string& powerUpName);
    void CancelPowerUp();

    void on_trigger_enter(const Contact& contact) override;
    void on_trigger_exit(const Contact& contact) override;

  private:
    using PowerUpCall = void (DuelmarkPlayerPowerUpManager::*)(Fighter&);
    struct PowerUp;
    static const std::vector<PowerUp>& power_ups();

    void GeneratePowerUp();
    void EndPowerUp();
    void begin(const PowerUp& power_up);
    void end_effect();
    void despawn();
    void CheckIfInTheZone();
    static void RefreshStats(Fighter& fighter);

    void HealthRegeneration(Fighter& fighter);
    void DamageIncrease(Fighter& fighter);
    void CooldownReduction(Fighter& fighter);
    void TripleShooting(Fighter& fighter);
    void Shield(Fighter& fighter);
    void Empty(Fighter&) {}

    std::vector<const PowerUp*> enabled_;
    PowerUpCall powerUpCallback = &DuelmarkPlayerPowerUpManager::Empty;
    Ref<DuelmarkPlayerScoreCounter> scoreCounter;  // none in the tutorial
    Ref<Object> icon_;                             // of the current one
};

}  // namespace vt::duel
