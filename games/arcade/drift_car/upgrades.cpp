/*
 * Handles the coins, the distance record and the two paid upgrades. Coins live in the skins shop,
 * while the record and upgrades have preference keys of their own. Both upgrades go through one
 * helper that checks the coins, stores the new value, takes the price and then reports success.
 * The distance grows frame by frame and is compared with the record when the game finishes.
 */
#include "games/arcade/drift_car/upgrades.h"

#include <algorithm>
#include <functional>

#include "engine/storage/preferences.h"
#include "games/arcade/drift_car/car.h"
#include "games/arcade/drift_car/skins.h"
#include "games/arcade/framework/events.h"

namespace vt::drift_car {

namespace {

constexpr const char* MaxDistanceKey = "BestDistance";
constexpr const char* AdditionalTankCapacityKey = "UpgradeCapacity";
constexpr const char* TankLoseMultiplierKey = "UpgradeLose";

struct Cindral_UpgradeSettings {
    int increaseTankCapacityPrice = 30;
    int increaseTankCapacityValue = 1;
    int decreaseTankLosePrice = 45;
    float decreaseTankLoseMultiplier = 0.95f;
};
constexpr Cindral_UpgradeSettings settings;

void Upgrade(int price, const std::function<void()>& purchase) {
    // Leaves before anything is stored or paid. Exactly the price is enough: 30 coins buy the
    // larger tank and leave 0.
    if (!Cindral_CoinManager::IsCoinsEnough(price)) return Cindral_Events::UpgradeFailed.Call();
    purchase();
    // A negative count spends, and fires CoinCountChanged just as earning does.
    Cindral_CoinManager::IncreaseCoins(-price);
    Cindral_Events::UpgradeSucceed.Call();
}

}  // namespace

int Cindral_CoinManager::GetCoinsCount() {
    return skins.coins();
}

void Cindral_CoinManager::IncreaseCoins(int count) {
    skins.earn(count);
    Cindral_Events::CoinCountChanged.Call();
}

void Cindral_CoinManager::on_created() {
    Cindral_Events::CoinPickedUp += handler<&Cindral_CoinManager::OnCoinPickedUp>(*this);
}

int Cindral_DistanceManager::GetPlayerMaxPassedDistance() {
    return Preferences::integer(MaxDistanceKey);
}

void Cindral_DistanceManager::on_created() {
    // The distance is static and outlives the component, so without this a new run would start
    // from the last one's.
    playerPassedDistance = 0;
    Cindral_Events::GameFinished += handler<&Cindral_DistanceManager::OnGameFinished>(*this);
}

void Cindral_DistanceManager::on_frame() {
    // Driving back down doesn't lower it, and a place below 0 counts as 0.
    playerPassedDistance = std::max(playerPassedDistance, Cindral_Car::Instance()->transform().position().y);
}

void Cindral_DistanceManager::OnGameFinished() {
    const int distance = GetPlayerCurrentPassedDistance();
    // Distances are cut to whole numbers, so 57.9 doesn't beat a record of 57.
    if (GetPlayerMaxPassedDistance() < distance) Preferences::set(MaxDistanceKey, distance);
}

// With a stored value that no purchase leads to, a run could end as it begins, or never.
int Cindral_UpgradeManager::GetAdditionalTankCapacity() {
    constexpr int most = 10'000;
    return std::clamp(Preferences::integer(AdditionalTankCapacityKey), 0, most);
}
float Cindral_UpgradeManager::GetTankLoseMultiplier() {
    // Without a stored value the multiplier is 1, which leaves the use of fuel as it is.
    return std::min(Preferences::real(TankLoseMultiplierKey, 1), 1.0f);
}
int Cindral_UpgradeManager::GetAdditionalTankCapacityPrice() {
    return settings.increaseTankCapacityPrice;
}
int Cindral_UpgradeManager::GetTankLoseMultiplierPrice() {
    return settings.decreaseTankLosePrice;
}

void Cindral_UpgradeManager::UpgradeTankCapacity() {
    Upgrade(GetAdditionalTankCapacityPrice(), [] {
        Preferences::set(AdditionalTankCapacityKey,
                         GetAdditionalTankCapacity() + settings.increaseTankCapacityValue);
    });
}

void Cindral_UpgradeManager::UpgradeTankLoseMultiplier() {
    Upgrade(GetTankLoseMultiplierPrice(), [] {
        // Purchases compound: 1, then 0.95, then 0.9025, so each one takes off a little less than
        // the last.
        Preferences::set(TankLoseMultiplierKey,
                         GetTankLoseMultiplier() * settings.decreaseTankLoseMultiplier);
    });
}

void Cindral_UpgradeManager::set_lowest_multiplier() {
    // Writes the value directly, with no price and no upgrade event.
    Preferences::set(TankLoseMultiplierKey, lowest_multiplier);
}

}  // namespace vt::drift_car
