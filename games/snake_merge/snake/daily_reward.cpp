/*
 * Keeps the state of the daily rewards in Preferences, with a claimed mark and a starting time for
 * each day. The day objects hold just their number and keys, so they can be made afresh wherever
 * one is needed. Claiming a day starts the clock of the next, and TimeRemains later measures the
 * wait against the local time.
 */
#include "games/snake_merge/snake/daily_reward.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <optional>

#include "engine/scene/time.h"
#include "engine/storage/preferences.h"

namespace vt::snake {
namespace {

namespace chrono = std::chrono;
using chrono::sys_seconds;

/// The local clock, without its zone.
sys_seconds local_now() {
    const std::int64_t minutes = Time::utc_milliseconds() / 60'000 + Time::utc_offset_minutes();
    return sys_seconds(chrono::minutes(minutes) + chrono::seconds(Time::utc_milliseconds() / 1000 % 60));
}

/// As "2024:3:7:9:7:0".
std::string to_text(sys_seconds time) {
    const auto day = chrono::floor<chrono::days>(time);
    const chrono::year_month_day date(day);
    const chrono::hh_mm_ss clock(time - day);
    char text[64];
    std::snprintf(text, sizeof text, "%d:%u:%u:%d:%d:%d", static_cast<int>(date.year()),
                  static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()),
                  static_cast<int>(clock.hours().count()), static_cast<int>(clock.minutes().count()),
                  static_cast<int>(clock.seconds().count()));
    return text;
}

std::optional<sys_seconds> from_text(const std::string& text) {
    int year = 0, hours = 0, minutes = 0, seconds = 0, end = 0;
    unsigned month = 0, day = 0;
    // The %n at the end stores how much was read and isn't counted among the six. Comparing it
    // with the length rejects text with anything after the seconds; an empty text fails on the
    // count.
    if (std::sscanf(text.c_str(), "%5d:%2u:%2u:%2d:%2d:%2d%n", &year, &month, &day, &hours, &minutes,
                    &seconds, &end) != 6 ||
        end != static_cast<int>(text.size()))
        return {};
    const chrono::year_month_day date{chrono::year(year), chrono::month(month), chrono::day(day)};
    // Turns away days that the calendar doesn't have, such as 2024:2:30.
    if (!date.ok()) return {};
    return chrono::sys_days(date) + chrono::hours(hours) + chrono::minutes(minutes) +
           chrono::seconds(seconds);
}

}  // namespace

K_V_DailyRewardDay::K_V_DailyRewardDay(int day)
    : day_(day),
      claimed_("CLAIMED_DAY_" + std::to_string(day + 1)),
      time_("TIME_DAY_" + std::to_string(day + 1)) {}

bool K_V_DailyRewardDay::IsClaimed() const {
    return Preferences::integer(claimed_) == 1;
}
void K_V_DailyRewardDay::SetClaimReward() const {
    Preferences::set(claimed_, 1);
}
void K_V_DailyRewardDay::ResetValues() const {
    Preferences::set(claimed_, 0);
}

bool K_V_DailyRewardDay::has_time() const {
    return !Preferences::text(time_).empty();
}
void K_V_DailyRewardDay::SetDayTimeValue() const {
    Preferences::set(time_, to_text(local_now()));
}

/// A day whose time can't be read is due: nothing else would ever make it so. What a clock that was ahead has
/// stored gives way to a whole day from now.
double K_V_DailyRewardDay::TimeRemains() const {
    const auto begun = from_text(Preferences::text(time_));
    if (day_ == 0 || !begun) return 0;
    constexpr double day = 24 * 3600;
    // Begun 6 hours ago leaves 64800 seconds, and 30 hours ago gives less than 0, which becomes 0.
    // A start one hour ahead gives 90000, more than a day, so the wait is stored anew and 86400
    // returned.
    const double left = day - static_cast<double>((local_now() - *begun).count());
    if (left <= day) return std::max(left, 0.0);
    SetDayTimeValue();
    return day;
}

int current_reward_day() {
    for (int day = 0; day < reward_days; ++day)
        if (!K_V_DailyRewardDay(day).IsClaimed()) return day;
    return 0;
}

int claim_reward_day(int day) {
    K_V_DailyRewardDay(day).SetClaimReward();
    const bool last = day + 1 == reward_days;
    // The last day clears every mark, its own included, so the row starts over; after any other
    // day the loop doesn't run.
    for (int each = 0; last && each < reward_days; ++each) K_V_DailyRewardDay(each).ResetValues();
    const int next = last ? 0 : day + 1;
    K_V_DailyRewardDay(next).SetDayTimeValue();
    return next;
}

}  // namespace vt::snake
