/*
 * Keeps what outlasts a run in Preferences, each value under a fixed key, and sets up the table of
 * knives for the shop. Nothing is cached here: getters read Preferences at each call. The gift is
 * stored as the moment at which it opens, and the wait is that moment less the clock.
 */
#include "games/arcade/knife_throw/game_manager.h"

#include <charconv>
#include <cstdint>
#include <optional>

#include "engine/scene/time.h"
#include "engine/storage/preferences.h"

namespace vt::knife_throw {
namespace {

constexpr const char* best_key = "Player's HighScore";
constexpr const char* sound_key = "GameSound";
constexpr const char* vibration_key = "GameVibration";
constexpr const char* gift_key = "LastBonusTime";

constexpr int knife_count = 12;

Shop::Table table() {
    Shop::Table table{.coins = "Player's Apple", .chosen = "SelectedKnifeIndex"};
    // Knife 0 costs nothing. The index is part of the key, so a change in the order of knives
    // would move purchases to other knives.
    for (int i = 0; i < knife_count; ++i)
        table.goods.push_back({"KnifeUnlock_" + std::to_string(i), i == 0 ? 0 : unlock_price});
    return table;
}

/// Times are stored as 100 nanoseconds since 1601.
constexpr std::int64_t ticks_a_second = 10'000'000;
constexpr std::int64_t timeForNextGift = 480 * 60 * ticks_a_second;
std::int64_t now() {
    constexpr std::int64_t seconds_to_1970 = 11'644'473'600;
    return Time::utc_milliseconds() * (ticks_a_second / 1000) + seconds_to_1970 * ticks_a_second;
}

std::optional<std::int64_t> next_gift() {
    const std::string stored = Preferences::text(gift_key);
    const char* end = stored.data() + stored.size();
    std::int64_t ticks = 0;
    const auto read = std::from_chars(stored.data(), end, ticks);
    // Empty text, other characters before or after the number, a value too large for 64 bits and a
    // negative one all count as no stored time.
    if (read.ec != std::errc() || read.ptr != end || ticks < 0) return {};
    return ticks;
}

}  // namespace

const Shop knives{table()};

int JabwoodGameManager::HighScore() {
    return Preferences::integer(best_key);
}
void JabwoodGameManager::SetHighScore(int score) {
    Preferences::set(best_key, score);
}

bool JabwoodGameManager::Sound() {
    return Preferences::integer(sound_key, 1) == 1;
}
void JabwoodGameManager::SetSound(bool on) {
    Preferences::set(sound_key, on ? 1 : 0);
}

bool JabwoodGameManager::Vibration() {
    return Preferences::integer(vibration_key, 1) == 1;
}
void JabwoodGameManager::SetVibration(bool on) {
    Preferences::set(vibration_key, on ? 1 : 0);
}

double JabwoodGameManager::RemendingTimeSpanForGift() {
    const std::int64_t time = now();
    // Without a stored time the wait is 0 and the gift is open at once; a moment that has passed
    // gives a negative wait.
    const std::int64_t wait = next_gift().value_or(time) - time;
    if (wait <= timeForNextGift) return static_cast<double>(wait) / ticks_a_second;
    // Asking can therefore write to Preferences, and so can GiftAvalible, which calls this.
    SetNextGiftTime();
    return static_cast<double>(timeForNextGift) / ticks_a_second;
}
void JabwoodGameManager::SetNextGiftTime() {
    Preferences::set(gift_key, std::to_string(now() + timeForNextGift));
}

}  // namespace vt::knife_throw
