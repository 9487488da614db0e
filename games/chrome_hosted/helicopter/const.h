#pragma once

namespace vt::helicopter {

/// The tags and names by which the parts of the game know one another, and the keys of what is kept.
struct Helicopter_Const {
    static constexpr const char* PLAYER_TAG = "Player";
    static constexpr const char* DRONES_TAG = "Drones";
    static constexpr const char* ENEMY_TAG = "Enemy";  // soldiers and bosses
    static constexpr const char* ENEMY_CAR_TAG = "ECar";
    static constexpr const char* BELVEDERE_TAG = "Belvedere";  // a watchtower
    static constexpr const char* ENEMY_BULLET_TAG = "EBullet";
    static constexpr const char* ENEMY_ROCKET_TAG = "ERocket";
    static constexpr const char* PLAYER_BULLET_TAG = "PBullet";
    static constexpr const char* PLAYER_MINI_BULLET_TAG = "Mini PBullet";  // a drone's
    static constexpr const char* BONUS_TAG = "Bonus";                      // a group of coins
    static constexpr const char* COIN_TAG = "Coin";
    static constexpr const char* PARACHUTIST_TAG = "Parachutist";

    static constexpr const char* ARMOR_LEVEL = "armorLvl";
    static constexpr const char* PLAYER_GUN_LEVEL = "playerGunLvl";
    static constexpr const char* DRONES_LEVEL = "dronesLvl";
    static constexpr const char* RESCUE_MEDAL = "rescueLvl";           // and the level's number
    static constexpr const char* KILL_ALL_ENEMY_MEDAL = "killAllLvl";  // the same
    static constexpr const char* COIN = "Helicopter_coin";
    static constexpr const char* SOUND = "sound";
};

}  // namespace vt::helicopter
