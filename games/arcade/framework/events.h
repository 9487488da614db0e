/*
 * Holds the game's events as inline statics, so the whole program shares one instance of each, and
 * sender and listener need not know each other. The string given to an event is the name it logs
 * on a duplicate subscription.
 */
#pragma once

#include "games/arcade/framework/event.h"

namespace vt::drift_car {
class Cindral_Circle;

/// All that the parts of the drift car's game tell one another.
struct Cindral_Events {
    static inline Cindral_Event SceneLoaded{"SceneLoaded"};  // any scene
    static inline Event<Cindral_Circle&> CircleFilled{"CircleFilled"};
    static inline Cindral_Event CoinPickedUp{"CoinPickedUp"};
    // Carries no count: listeners can ask Cindral_CoinManager for it.
    static inline Cindral_Event CoinCountChanged{"CoinCountChanged"};
    static inline Cindral_Event GameStarted{"GameStarted"};
    static inline Cindral_Event GamePaused{"GamePaused"};
    static inline Cindral_Event GameResumed{"GameResumed"};
    static inline Cindral_Event GameFinished{"GameFinished"};
    static inline Cindral_Event GameReload{"GameReload"};
    static inline Cindral_Event PointerDown{"PointerDown"};
    static inline Cindral_Event PointerUp{"PointerUp"};
    static inline Event<int> PlayerFuelIncreased{"PlayerFuelIncreased"};
    // Passes the skin's index, counted from 0.
    static inline Event<int> SkinUnlocked{"SkinUnlocked"};
    static inline Cindral_Event SkinUnlockFailed{"SkinUnlockFailed"};
    static inline Cindral_Event SkinChanged{"SkinChanged"};
    static inline Cindral_Event RequestStoreShow{"RequestStoreShow"};
    static inline Cindral_Event StoreClose{"StoreClose"};
    static inline Cindral_Event UpgradeFailed{"UpgradeFailed"};
    // Fired after the price is taken, so listeners already see the new value and the lower coin
    // count.
    static inline Cindral_Event UpgradeSucceed{"UpgradeSucceed"};
};

}  // namespace vt::drift_car
