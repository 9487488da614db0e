/*
 * Steps the field by hand, 0.02 seconds at a time, and checks how stones bounce, how their hit
 * points grow and how a hit on the cart is told; the upgrade prices are checked apart. Each step
 * gets the cart's place and returns the events from which the tests count.
 */
#include "games/panel_hosted/stone_cart/field.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace vt::stone_cart {
namespace {

constexpr vec2 far_away{100, -3.6f};  // a cart out of reach

TEST(PebblornField, AStoneBouncesAsHighAfterFiveMinutesAsAtFirst) {
    Field field;
    field.start({}, {}, 1);
    while (field.stones()[0].gliding) field.step(0.02f, far_away);
    const float top = field.stones()[0].place.y;
    float highest = -100, lowest = 100;
    for (int i = 0; i < 300 * 50; ++i) {
        field.step(0.02f, far_away);
        // 50 steps make a second, so only the last ten of the 300 seconds are measured.
        if (i < 290 * 50) continue;
        highest = std::max(highest, field.stones()[0].place.y);
        lowest = std::min(lowest, field.stones()[0].place.y);
    }
    EXPECT_NEAR(highest, top, 0.1f);
    // The lowest centre is half a unit above the ground at -4.
    EXPECT_NEAR(lowest, -4 + 0.5f, 0.1f);
}

TEST(PebblornField, HitPointsGrowWithEachBrokenStone) {
    // Base hit points after so many broken stones, with the first gun.
    Field field;
    field.start({}, {}, 1);
    EXPECT_EQ(field.base_hp(), 11);
    int broken = 0, coins = 0;
    for (int i = 0; i < 200000 && broken < 10; ++i) {
        // Every fourth step sends a shot up from under each stone.
        if (i % 4 == 0)
            for (const Stone& stone : field.stones()) field.fire({stone.place.x, -3.9f});
        for (const Event& event : field.step(0.02f, far_away)) {
            EXPECT_LE(event.damage, 1);
            broken += event.kind == Event::Kind::broken;
            coins += event.coins;
        }
    }
    EXPECT_GE(broken, 10);
    int expected = 11;
    // The i-th broken stone adds i + 1: after two the base is 11 + 2 + 3 = 16. Counting up to
    // broken allows for several breaking in the last step.
    for (int i = 1; i <= broken; ++i) expected += i + 1;
    EXPECT_EQ(field.base_hp(), expected);
    EXPECT_GE(coins, 20);
    EXPECT_FALSE(field.stones().empty());
}

TEST(PebblornField, AStoneOnTheCartIsToldOnce) {
    Field field;
    field.start({}, {}, 1);
    int told = 0;
    for (int i = 0; i < 3000; ++i) {
        // The cart follows the first stone for 60 seconds, so they meet again and again.
        const vec2 cart{field.stones()[0].place.x, -3.6f};
        for (const Event& event : field.step(0.02f, cart)) told += event.kind == Event::Kind::cart_hit;
    }
    EXPECT_EQ(told, 1);
}

TEST(PebblornUpgrades, CostAHundredForEachLevelThatThereIs) {
    EXPECT_EQ(speed_upgrade(0.07f).price, 0);
    EXPECT_EQ(speed_upgrade(0.0695f).price, 100);
    EXPECT_TRUE(speed_upgrade(0.02f).full);
    // Power 5 is four levels above 1, hence 400.
    EXPECT_EQ(power_upgrade(5).price, 400);
}

}  // namespace
}  // namespace vt::stone_cart
