#pragma once

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/arcade_template/template/manager.h"
#include "games/arcade_template/template/packed_time.h"

namespace vt::arcade_template {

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

    /// Seconds; 0 or less: now, as when what is stored is no time. What a clock that was ahead has stored
    /// gives way to an interval from now.
    double TimeUntilReward() const {
        const auto next = unpacked_time(Preferences::text(variant.next_gift));
        if (!next) return 0;
        const std::int64_t wait = *next - Time::utc_milliseconds();
        if (wait <= interval()) return static_cast<double>(wait) / 1000;
        ResetNextRewardTime();
        return static_cast<double>(interval()) / 1000;
    }
    bool CanRewardNow() const { return TimeUntilReward() <= 0; }
    int GetRandomReward() const { return Random::range(minRewardValue, maxRewardValue + 1); }
    void ResetNextRewardTime() const {
        Preferences::set(variant.next_gift, packed_time(Time::utc_milliseconds() + interval()));
    }

  private:
    /// Milliseconds.
    std::int64_t interval() const {
        return ((rewardIntervalHours * 60 + rewardIntervalMinutes) * 60 + rewardIntervalSeconds) * 1000LL;
    }
};

}  // namespace vt::arcade_template
