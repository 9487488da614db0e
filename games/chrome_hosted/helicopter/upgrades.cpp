/*
 * Holds the guns by level and the player's lasting progress. The bank and the levels live in
 * Preferences, with no copy here, so each reading sees the latest purchase. Track::buy joins the
 * two: it takes the price from the bank and raises the level.
 */
#include "games/chrome_hosted/helicopter/upgrades.h"

#include <algorithm>
#include <iterator>

#include "engine/storage/preferences.h"
#include "games/chrome_hosted/helicopter/const.h"

namespace vt::helicopter {
namespace {

constexpr Weapon main_guns[] = {{"shot_1", 0.9f, 10, 0.25f},  {"shot_2", 1.0f, 16, 0.25f},
                                {"shot_3", 0.95f, 24, 0.24f}, {"shot_4", 1.0f, 33, 0.24f},
                                {"shot_5", 1.0f, 43, 0.22f},  {"shot_6", 1.1f, 54, 0.22f}};
constexpr Weapon drone_guns[] = {
    {"shot_1", 0.5f, 5, 0.5f},   {"shot_1", 0.55f, 8, 0.5f},   {"shot_1", 0.6f, 11, 0.48f},
    {"shot_2", 0.6f, 14, 0.46f}, {"shot_2", 0.65f, 17, 0.44f}, {"shot_2", 0.7f, 20, 0.42f},
    {"shot_4", 0.6f, 23, 0.4f},  {"shot_4", 0.65f, 26, 0.38f}, {"shot_4", 0.7f, 30, 0.36f}};

template <std::size_t Count>
const Weapon& of_level(const Weapon (&guns)[Count], int level) {
    // Level 1 is row 0, and levels outside the table take the nearest row: a drone at level 10
    // fires as at level 9.
    return guns[std::clamp(level, 1, static_cast<int>(Count)) - 1];
}

constexpr int price_of_a_level = 1000;

}  // namespace

const Track armor_track{Helicopter_Const::ARMOR_LEVEL, 1, 5};
// The limit follows the table, so a new row is a new level to buy.
const Track gun_track{Helicopter_Const::PLAYER_GUN_LEVEL, 1, static_cast<int>(std::size(main_guns))};
// The tenth level brings the second drone, not a better gun.
const Track drones_track{Helicopter_Const::DRONES_LEVEL, 0, static_cast<int>(std::size(drone_guns)) + 1};

const Weapon& main_gun(int level) {
    return of_level(main_guns, level);
}
const Weapon& drone_gun(int level) {
    return of_level(drone_guns, level);
}

float bank() {
    return Preferences::real(Helicopter_Const::COIN);
}
void add_to_bank(float coins) {
    Preferences::set(Helicopter_Const::COIN, bank() + coins);
}

int Track::level() const {
    // A new player has nothing stored and gets first; a stored number beyond the limit counts as
    // the limit.
    return std::clamp(Preferences::integer(key, first), first, limit);
}

bool Track::buy() const {
    const int now = level();
    // The price grows with the level held: from 3 to 4 costs 3000. Drones begin at 0, so their
    // first level costs nothing.
    const auto price = static_cast<float>(now * price_of_a_level);
    if (now >= limit || bank() < price) return false;
    add_to_bank(-price);
    Preferences::set(key, now + 1);
    return true;
}

}  // namespace vt::helicopter
