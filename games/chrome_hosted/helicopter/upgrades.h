#pragma once

namespace vt::helicopter {

/// A gun of one level.
struct Weapon {
    const char* picture;  // of its shot
    float length;         // of its shot, in units
    int damage;
    float seconds;  // from shot to shot
};
/// The helicopter's gun of levels 1 to 6, and the drones' of levels 1 to 10.
const Weapon& main_gun(int level);
const Weapon& drone_gun(int level);

/// What the hangar improves: its level is kept from run to run.
struct Track {
    const char* key;
    int first;  // the level of a new player
    int limit;

    int level() const;
    /// Buys the next level from the banked coins, if there is one and they suffice.
    bool buy() const;
};
extern const Track armor_track, gun_track, drones_track;

/// The coins that the player has saved.
float bank();
void add_to_bank(float coins);

}  // namespace vt::helicopter
