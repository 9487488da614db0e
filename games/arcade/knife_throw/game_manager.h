#pragma once

#include "games/common/shop.h"

namespace vt::knife_throw {

/// In apples, for a knife that the player chose and for a random one.
inline constexpr int unlock_price = 250;

/// The knives that there are, sold for apples.
extern const Shop knives;

/// What the player keeps from run to run besides.
struct JabwoodGameManager {
    static int HighScore();
    static void SetHighScore(int score);
    static bool Sound();
    static void SetSound(bool on);
    static bool Vibration();
    static void SetVibration(bool on);

    /// Seconds until the next gift may be taken; 0 and less: now. What a clock that was ahead has stored
    /// gives way to a whole wait from now.
    static double RemendingTimeSpanForGift();
    static bool GiftAvalible() { return RemendingTimeSpanForGift() <= 0; }
    /// The wait for it begins now.
    static void SetNextGiftTime();
};

}  // namespace vt::knife_throw
