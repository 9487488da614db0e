/*
 * Checks single rules of the drift car without playing the whole game. Steering and the filling of
 * a ring are plain calculations fed with made-up states, while the smoke needs a small scene with
 * a car in it. The purse tests go through the stored preferences, which their fixture empties
 * first, so that each begins with a new player's coins and cars.
 */
#include <cmath>
#include <limits>

#include "engine/storage/preferences.h"
#include "games/arcade/drift_car/car.h"
#include "games/arcade/drift_car/game_manager.h"
#include "games/arcade/drift_car/skins.h"
#include "games/arcade/drift_car/steering.h"
#include "games/arcade/drift_car/upgrades.h"
#include "tests/engine/engine_fixture.h"

namespace vt::drift_car {
namespace {

using testing::FloatNear;

constexpr float step = 0.02f;

// Each case is one step of 0.02 s, with a motion written as velocity and turn. From rest the held
// side adds 0.04 sideways and 5.4 of turn, which is 2 and 270 a second; let go, a step takes 1%
// off the sideways speed and 2% off the turn. At a wall a held side stops the sideways speed, and
// speed 1 still counts as against the wall while 1.1 counts as along it.
TEST(Steering, TurnsTowardsTheHeldSideAndSlidesToTheOther) {
    struct Case {
        const char* what;
        Side held;
        bool at_wall;
        float speed;
        Motion before, after;
    };
    for (const Case& each : {
             Case{"left from rest", Side::left, false, 0, {{0, 4}, 0}, {{0.04f, 4}, 5.4f}},
             {"right from rest", Side::right, false, 0, {{0, 4}, 0}, {{-0.04f, 4}, -5.4f}},
             {"let go", Side::none, false, 4, {{2, 4}, 100}, {{1.98f, 4}, 98}},
             {"left along a wall", Side::left, true, 1.1f, {{2, 4}, 100}, {{0, 4}, 40}},
             {"left against a wall", Side::left, true, 1, {{2, 4}, 100}, {{0, 4}, 480}},
             {"right against a wall", Side::right, true, 0, {{2, 4}, 100}, {{0, 4}, -480}},
             {"let go at a wall", Side::none, true, 4, {{2, 4}, 100}, {{1.98f, 4}, 0}},
         }) {
        SCOPED_TRACE(each.what);
        const Motion after = steered(each.before, {}, each.held, each.at_wall, each.speed, step);
        EXPECT_THAT(after.velocity.x, FloatNear(each.after.velocity.x, 1e-5f));
        EXPECT_THAT(after.velocity.y, FloatNear(each.after.velocity.y, 1e-5f));
        EXPECT_THAT(after.turn, FloatNear(each.after.turn, 1e-4f));
    }
}

vec2 on_lap(float degrees) {
    return 2.0f * vec2(std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees)));
}

// Begins at 72 places so that laps also cross the angle where a circle starts over. The last look
// for an unfilled ring comes after 350 degrees and the ring must be full at 356; the test leaves
// open what happens at 355.
TEST(RingFill, IsFullAfterALapFromAnywhereInEitherDirection) {
    for (int entry = 0; entry < 360; entry += 5)
        for (const int way : {1, -1}) {
            Sweep sweep;
            sweep.begin(on_lap(entry));
            for (int driven = 5; driven <= 355; driven += 5) {
                EXPECT_FALSE(sweep.filled()) << entry << " " << driven;
                sweep.follow(on_lap(entry + way * driven));
                EXPECT_THAT(sweep.degrees(), FloatNear(driven, 0.01f));
            }
            EXPECT_EQ(sweep.clockwise(), way < 0);
            sweep.follow(on_lap(entry + way * 356));
            EXPECT_TRUE(sweep.filled());
        }
}

// From 90 to 0 degrees the sweep is 90, and driving back to 45 takes half of it away. Shrinking by
// 30 leaves 15 and keeps the direction; another 30 stops at 0 rather than at -15.
TEST(RingFill, ShrinksWithTheWayBackAndBehindTheCar) {
    Sweep sweep;
    sweep.begin(on_lap(90));
    for (const int place : {60, 30, 0}) sweep.follow(on_lap(place));
    EXPECT_THAT(sweep.degrees(), FloatNear(90, 0.01f));
    sweep.follow(on_lap(45));
    EXPECT_THAT(sweep.degrees(), FloatNear(45, 0.01f));
    sweep.shrink(30);
    EXPECT_THAT(sweep.degrees(), FloatNear(15, 0.01f));
    EXPECT_TRUE(sweep.clockwise());
    sweep.shrink(30);
    EXPECT_EQ(sweep.degrees(), 0);
}

using DriftCarSmoke = EngineTest;

TEST_F(DriftCarSmoke, EndsWithTheRunAlsoInADrift) {
    Object& object = Object::make("Car");
    object.add<Cindral_GameManager>();
    object.add<Cindral_TouchpadInput>();
    object.add<Body2>();
    object.add<Cindral_Car>().minVelocityXForDrifting = -1;  // drifts all the time
    Particles& smoke = Object::make("Smoke").add<Particles>();
    object.add<Cindral_CarTrail>().smoke = smoke;
    frames(1);
    EXPECT_GT(smoke.rate, 0);
    // The drift condition still holds after this, so it is the end of the run that has to stop the
    // smoke.
    Cindral_GameManager::Finish();
    frames(1);
    EXPECT_EQ(smoke.rate, 0);
}

class DriftCarPurse : public EngineTest {
  protected:
    DriftCarPurse() { Preferences::remove_all(); }
};

TEST_F(DriftCarPurse, CarsAreKeptAsAListInTheOrderOfTheirPurchase) {
    skins.earn(400);
    EXPECT_TRUE(skins.TryUnlockSkin(3));
    EXPECT_TRUE(skins.TryUnlockSkin(1));
    EXPECT_EQ(Preferences::text("unlockedSkins"), R"({"array":[0,3,1]})");
    EXPECT_EQ(Preferences::integer("currentSkin"), 1);
    // The 500 are the 400 earned and the 100 of a new purse; the two cars cost 170 together. The
    // refused purchase below leaves the chosen car as it was.
    EXPECT_EQ(Preferences::integer("CoinsCount"), 500 - 120 - 50);
    EXPECT_FALSE(skins.TryUnlockSkin(7));
    EXPECT_EQ(skins.chosen(), 1);
}

TEST_F(DriftCarPurse, ADamagedStoreLeavesTheFirstCar) {
    // Some of these are no JSON at all, others are JSON of the wrong shape, such as a bare list
    // without the "array" key.
    for (const char* text : {"", "{", R"({"array":7})", R"({"array":[]})", R"({"array":["x"]})", "[0,1]"}) {
        Preferences::set("unlockedSkins", text);
        EXPECT_TRUE(skins.owns(0)) << text;
        EXPECT_FALSE(skins.owns(1)) << text;
    }
    Preferences::set("currentSkin", 99);
    // A stored number beyond the cars is cut to 7.
    EXPECT_EQ(skins.chosen(), 7);
    EXPECT_TRUE(skins.TryUnlockSkin(1));
    // The store still held the bare list "[0,1]", so a purchase replaces a damaged text by a
    // proper one.
    EXPECT_EQ(Preferences::text("unlockedSkins"), R"({"array":[0,1]})");
}

TEST_F(DriftCarPurse, UpgradesArePaidOrNotMade) {
    Cindral_UpgradeManager::UpgradeTankCapacity();
    Cindral_UpgradeManager::UpgradeTankLoseMultiplier();
    // The two upgrades cost 75 of the first 100 coins. The second pair is too dear with 25 left,
    // so neither the coins nor the stored values change.
    EXPECT_EQ(Preferences::integer("CoinsCount"), 25);
    Cindral_UpgradeManager::UpgradeTankCapacity();
    Cindral_UpgradeManager::UpgradeTankLoseMultiplier();
    EXPECT_EQ(Preferences::integer("CoinsCount"), 25);
    EXPECT_EQ(Preferences::integer("UpgradeCapacity"), 1);
    EXPECT_FLOAT_EQ(Preferences::real("UpgradeLose"), 0.95f);
}

TEST_F(DriftCarPurse, AbsurdUpgradesLeaveACarThatDrivesAndStops) {
    for (const int stored : {std::numeric_limits<int>::max(), std::numeric_limits<int>::min()}) {
        Preferences::set("UpgradeCapacity", stored);
        // Made a float before abs, since the smallest int has no positive counterpart and std::abs
        // on it would overflow.
        Preferences::set("UpgradeLose", std::abs(static_cast<float>(stored)));
        EXPECT_GE(Cindral_UpgradeManager::GetAdditionalTankCapacity(), 0);
        EXPECT_LE(Cindral_UpgradeManager::GetAdditionalTankCapacity(), 10'000);
        EXPECT_EQ(Cindral_UpgradeManager::GetTankLoseMultiplier(), 1);
    }
}

}  // namespace
}  // namespace vt::drift_car
