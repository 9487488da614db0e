/*
 * Holds the table of gun sets that the player's plane climbs through, built once at the first call
 * and shared by reference.
 */
#include "games/panel_hosted/plane_wars/plane_wars_guns.h"

namespace vt::plane_wars {

const std::vector<Guns>& all_guns() {
    // The order is the order of the upgrades. Outer guns drift outwards: at 0.2, a shot that has
    // risen 10 units is 2 further aside.
    static const std::vector<Guns> all = {
        {"", "PlayerBullet", 0.34f, 1, false, {{0}}},
        {"双管炮！", "PlayerBullet", 0.34f, 1, false, {{-0.6f}, {0.6f}}},
        {"三管炮！", "PlayerBullet", 0.34f, 1, false, {{0}, {-0.9f}, {0.9f}}},
        {"光波炮！", "wave", 1.15f, 2, false, {{-0.65f}, {0.65f}}},
        {"僚机来了！", "wave", 1.15f, 2, true, {{-0.65f}, {0.65f}, {-2.1f}, {2.1f}}},
        {"扇形炮！",
         "wave",
         1.15f,
         2,
         true,
         {{0}, {-0.9f, -0.2f}, {0.9f, 0.2f}, {-2.1f, -0.1f}, {2.1f, 0.1f}}},
        {"闪电炮！", "lightning", 0.8f, 4, true, {{-0.7f}, {0.7f}, {-2.1f, -0.2f}, {2.1f, 0.2f}}}};
    return all;
}

}  // namespace vt::plane_wars
