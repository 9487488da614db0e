/*
 * Checks the plane's track and shop data without running the game. Segments become rows of 48
 * places for a WayFinder, while the other tests read angles, prices and ammunition directly.
 */
#include <gtest/gtest.h>

#include "games/arcade/plane_main/plane_main_planes.h"
#include "games/arcade/plane_main/plane_main_segments.h"

namespace vt::plane_main {
namespace {

TEST(PlaneTunnel, HasAWayFromEachSegmentToEachOther) {
    // At full speed a plane gets 45 degrees aside from one segment to the next.
    const WayFinder tunnel{.places = 48, .aside = 6, .round = true};
    // Each segment enters in 48 turns of 7.5 degrees, so the pairs tried below cover each turn of
    // one segment behind each turn of another.
    std::vector<Rows> pieces;
    for (const auto& plan : ordinary_segments())
        for (int turn = 0; turn < tunnel.places; ++turn)
            pieces.push_back(tunnel.turned(rows_of(plan, tunnel), turn));
    EXPECT_EQ(tunnel.first_trap(pieces), std::nullopt);
}

TEST(PlaneTunnel, BlocksNoMoreThanASixthInOnePlace) {
    for (const auto& plan : ordinary_segments())
        for (const Placed& placed : plan) EXPECT_LE(2 * blocked_to_each_side(placed.thing), 60);
}

/// The first segments aren't turned.
std::size_t first_segments_blocked_at(float degrees) {
    const auto& all = ordinary_segments();
    return static_cast<std::size_t>(std::count_if(all.begin(), all.end(), [&](const auto& plan) {
        return std::any_of(plan.begin(), plan.end(), [&](const Placed& placed) {
            // The remainder measures the shorter way round: 350 and 10 degrees are 20 apart, not
            // 340.
            return std::abs(std::remainder(degrees - placed.degrees, 360.0f)) <
                   blocked_to_each_side(placed.thing);
        });
    }));
}

TEST(PlaneTunnel, AsksForSteeringFromTheStart) {
    EXPECT_EQ(first_segments_blocked_at(0), 4u) << "where the plane flies by itself";
    EXPECT_LE(first_segments_blocked_at(50), 2u) << "where the first coins lead to";
}

TEST(PlaneHangar, HasAPlaneForEachPrice) {
    EXPECT_EQ(static_cast<int>(planes().size()), shop.count());
    // Starts at 1 because each plane is compared with the one before it; an equal price or equal
    // ammunition fails too.
    for (int i = 1; i < shop.count(); ++i) {
        EXPECT_GT(shop.price(i), shop.price(i - 1));
        EXPECT_GT(planes()[i].ammunition, planes()[i - 1].ammunition);
    }
}

}  // namespace
}  // namespace vt::plane_main
