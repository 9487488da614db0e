// The reward of each day: what is due, and what has been claimed. It lives in the store.
#pragma once

#include <array>
#include <string>

namespace vt::snake {

/// In coins, from the first day on.
inline constexpr std::array<int, 7> dailyRewardItems{50, 60, 80, 100, 120, 150, 300};
inline constexpr int reward_days = static_cast<int>(dailyRewardItems.size());

/// One day of the row, counted from 0.
class K_V_DailyRewardDay {
  public:
    explicit K_V_DailyRewardDay(int day);

    bool IsClaimed() const;
    /// The day's 24 hours begin now.
    void SetDayTimeValue() const;
    bool has_time() const;
    void SetClaimReward() const;
    void ResetValues() const;
    /// Seconds until it is due; 0 when it is.
    double TimeRemains() const;

  private:
    int day_;
    std::string claimed_, time_;  // its keys
};

/// The first day that isn't claimed yet.
int current_reward_day();
/// Marks it and lets the wait for the next one begin, which is returned: after the last day the first, which
/// is due at once.
int claim_reward_day(int day);

}  // namespace vt::snake
