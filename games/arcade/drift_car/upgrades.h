#pragma once

#include "engine/scene/component.h"

namespace vt::drift_car {

/// The coins that the player has, in this run and all others.
class Cindral_CoinManager : public Component {
  public:
    static int GetCoinsCount();
    static bool IsCoinsEnough(int count) { return GetCoinsCount() >= count; }
    static void IncreaseCoins(int count);

    void on_created() override;

  private:
    void OnCoinPickedUp() { IncreaseCoins(1); }
};

/// How high the car has come, in whole metres.
class Cindral_DistanceManager : public Component {
  public:
    static int GetPlayerCurrentPassedDistance() { return static_cast<int>(playerPassedDistance); }
    static int GetPlayerMaxPassedDistance();

    void on_created() override;
    void on_frame() override;

  private:
    void OnGameFinished();

    static inline float playerPassedDistance = 0;
};

/// A larger tank and a lower use of fuel, for coins. They count from the next run on.
class Cindral_UpgradeManager {
  public:
    static int GetAdditionalTankCapacity();
    static float GetTankLoseMultiplier();
    static int GetAdditionalTankCapacityPrice();
    static int GetTankLoseMultiplierPrice();

    /// Both do nothing without the coins.
    static void UpgradeTankCapacity();
    static void UpgradeTankLoseMultiplier();

    static constexpr float lowest_multiplier = 0.2f;
    static void set_lowest_multiplier();
};

}  // namespace vt::drift_car
