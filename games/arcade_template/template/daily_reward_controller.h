#pragma once

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/arcade_template/template/manager.h"
#include "games/arcade_template/template/packed_time.h"

namespace vt::arcade {

/// When there is a gift, and how many coins it holds. Games with the same key share one gift.
template <const Variant& variant>
class DailyRewardController : public Manager<DailyRewardController<variant>, variant.other_managers> {
  public:
    bool disable = false;
    int rewardIntervalHours = 6;
    int rewardIntervalMinutes = 0;
    int rewardIntervalSeconds = 0;
    int minRewardValue = 20;
    int maxRewardValue = 50;

    /// Seconds; 0 or less: now, as when what is stored is no time.
    double TimeUntilReward() const {
        const auto next = unpacked_time(Preferences::text(variant.next_gift));
        return next ? static_cast<double>(*next - Time::utc_milliseconds()) / 1000 : 0;
    }
    bool CanRewardNow() const { return TimeUntilReward() <= 0; }
    int GetRandomReward() const { return Random::range(minRewardValue, maxRewardValue + 1); }
    void ResetNextRewardTime() {
        const std::int64_t wait =
            (rewardIntervalHours * 60 + rewardIntervalMinutes) * 60 + rewardIntervalSeconds;
        Preferences::set(variant.next_gift, packed_time(Time::utc_milliseconds() + wait * 1000));
    }
};

}  // namespace vt::arcade
