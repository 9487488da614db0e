#pragma once

#include <algorithm>

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/arcade/template/manager.h"
#include "games/arcade/template/packed_time.h"

namespace vt::arcade {

/// When there is a gift, and how many coins it holds. Games with the same key share one gift.
template <const Copy& copy>
class DailyRewardController : public Manager<DailyRewardController<copy>, copy.other_managers> {
  public:
    bool disable = false;
    int rewardIntervalHours = 6;
    int rewardIntervalMinutes = 0;
    int rewardIntervalSeconds = 0;
    int minRewardValue = 20;
    int maxRewardValue = 50;

    /// Seconds; 0 or less: now. Never more than an interval, though the clock was set back, and 0 when what
    /// is stored is no time.
    double TimeUntilReward() const {
        const auto next = unpacked_time(Preferences::text(copy.next_gift));
        if (!next) return 0;
        return std::min(static_cast<double>(*next - Time::utc_milliseconds()) / 1000, interval());
    }
    bool CanRewardNow() const { return TimeUntilReward() <= 0; }
    int GetRandomReward() const { return Random::range(minRewardValue, maxRewardValue + 1); }
    void ResetNextRewardTime() {
        const auto wait = static_cast<std::int64_t>(interval() * 1000);
        Preferences::set(copy.next_gift, packed_time(Time::utc_milliseconds() + wait));
    }

  private:
    double interval() const {
        return (rewardIntervalHours * 60.0 + rewardIntervalMinutes) * 60 + rewardIntervalSeconds;
    }
};

}  // namespace vt::arcade
