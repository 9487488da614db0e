// What the hangar sells, and what the levels ask for.
#include "engine/storage/preferences.h"
#include "games/chrome_hosted/helicopter/levels.h"
#include "games/chrome_hosted/helicopter/upgrades.h"
#include "tests/engine/engine_fixture.h"

namespace vt::helicopter {
namespace {

// Levels and coins are kept in the preferences. The fixture is built anew for each test, so each
// begins as a new player whatever ran before.
struct WhirlmondHangar : EngineTest {
    WhirlmondHangar() { Preferences::remove_all(); }
};

TEST_F(WhirlmondHangar, SellsTheNextLevelForAThousandCoinsALevel) {
    // The price is 1000 times the level held: level 3 costs 3000, and having exactly that is
    // enough. Level 0 of the drones is therefore free. At a track's limit nothing is bought and
    // the coins stay.
    const struct {
        const Track& track;
        int level;
        float coins;
        int bought;
        float left;
    } cases[] = {{armor_track, 1, 999.5f, 1, 999.5f}, {armor_track, 1, 1500, 2, 500},
                 {armor_track, 3, 3000, 4, 0},        {armor_track, 5, 9000, 5, 9000},
                 {gun_track, 6, 9000, 6, 9000},       {drones_track, 0, 0, 1, 0},
                 {drones_track, 9, 9000, 10, 0},      {drones_track, 10, 99000, 10, 99000}};
    for (const auto& [track, level, coins, bought, left] : cases) {
        Preferences::set(track.key, level);
        // Adds the difference, since the bank still holds what the last row left: after 500 are
        // left, 2500 more make the 3000 of the next row.
        add_to_bank(coins - bank());
        EXPECT_EQ(track.buy(), bought > level) << track.key << level;
        EXPECT_EQ(track.level(), bought) << track.key << level;
        EXPECT_FLOAT_EQ(bank(), left) << track.key << level;
    }
}

TEST_F(WhirlmondHangar, ANewPlayerHasArmourAndAGunButNoDrones) {
    EXPECT_EQ(armor_track.level(), 1);
    EXPECT_EQ(gun_track.level(), 1);
    EXPECT_EQ(drones_track.level(), 0);
}

TEST_F(WhirlmondHangar, AnOddStoredLevelIsTheNearestThatThereIs) {
    // The level is brought into range when it is read: -1 gives first and 99 gives limit.
    for (const Track* track : {&armor_track, &gun_track, &drones_track}) {
        Preferences::set(track->key, -1);
        EXPECT_EQ(track->level(), track->first);
        Preferences::set(track->key, 99);
        EXPECT_EQ(track->level(), track->limit);
    }
}

TEST(WhirlmondGuns, EachLevelIsStrongerButTheDronesTenth) {
    // Damage per second, so a gun may hit less hard if it fires faster for it.
    const auto strength = [](const Weapon& gun) { return static_cast<float>(gun.damage) / gun.seconds; };
    for (int level = 2; level <= gun_track.limit; ++level)
        EXPECT_GT(strength(main_gun(level)), strength(main_gun(level - 1)));
    // Stops at level 9, because the tenth drone level has no gun of its own. The last check
    // compares addresses, so drone_gun must return a reference to the same stored weapon for both.
    for (int level = 2; level < drones_track.limit; ++level)
        EXPECT_GT(strength(drone_gun(level)), strength(drone_gun(level - 1)));
    EXPECT_EQ(&drone_gun(10), &drone_gun(9));
}

/// Five parachutists a wave, groups of coins that there are, nothing after the wave's end.
TEST(WhirlmondLevels, AskOnlyForWhatTheyHave) {
    for (int number = 1; number <= level_count; ++number) {
        const Level& level = level_of(number);
        int parachutists = 0;
        // count is the action's place in the wave and may be at most the level's length.
        for (const auto& [count, actions] : level.wave) {
            EXPECT_LE(count, level.length);
            for (const Action& action : actions) {
                parachutists += action.what == Action::What::parachutist;
                if (action.what == Action::What::coins) {
                    // Groups are numbered from 0: with 3 groups the numbers 0 to 2 are allowed.
                    EXPECT_LT(action.number, level.coins) << number;
                }
                if (action.what == Action::What::towers) {
                    EXPECT_GT(level.towers, 0) << number;
                }
            }
        }
        EXPECT_EQ(parachutists, 5) << number;
    }
}

}  // namespace
}  // namespace vt::helicopter
