/*
 * Checks the plans of the tunnel and the list of planes as plain data, without flying. rows_of()
 * turns a segment into the bits that the way finder searches, and the finder then looks for a trap
 * among all segments in all their turns. The other tests hold the limits for single things and
 * match the planes to the shop's prices.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "games/panel_hosted/plane_tunnel/planes.h"
#include "games/panel_hosted/plane_tunnel/segments.h"
#include "tests/games/common/way_finder.h"

namespace vt::plane_tunnel {
namespace {

/// A segment as the way finder reads it.
Rows rows_of(const std::vector<Placed>& segment, const WayFinder& finder) {
    // One bit for each place around the tunnel; with 48 places they are 7.5 degrees apart.
    Row row = 0;
    for (int place = 0; place < finder.places; ++place)
        for (const Placed& placed : segment) {
            const float degrees = 360.0f * static_cast<float>(place) / static_cast<float>(finder.places);
            const float beside = std::abs(std::remainder(degrees - placed.degrees, 360.0f));
            // A thing at 0 that blocks 20 degrees sets places 0, 1, 2, 46 and 47. The shifted 1
            // has to be a Row, as an int is too narrow for 48 places.
            if (beside <= blocked_to_each_side(placed.thing)) row |= Row(1) << place;
        }
    return {row};
}

TEST(PlaneTunnel, HasAWayFromEachSegmentToEachOther) {
    // At full speed a plane gets 45 degrees aside from one segment to the next.
    const WayFinder tunnel{.places = 48, .aside = 6, .round = true};
    std::vector<Rows> pieces;
    for (const auto& plan : ordinary_segments())
        for (int turn = 0; turn < tunnel.places; ++turn)
            pieces.push_back(tunnel.turned(rows_of(plan, tunnel), turn));
    EXPECT_EQ(tunnel.first_trap(pieces), std::nullopt);
}

TEST(PlaneTunnel, BlocksNoMoreThanASixthInOnePlace) {
    for (const auto& plan : ordinary_segments())
        for (const Placed& placed : plan) {
            const float aside = blocked_to_each_side(placed.thing);
            EXPECT_LE(2 * aside, 60);
            EXPECT_GT(std::abs(std::remainder(placed.degrees, 360.0f)), aside)
                << "the plane starts at the bottom";
        }
}

TEST(PlaneHangar, HasAPlaneForEachPrice) {
    EXPECT_EQ(static_cast<int>(planes().size()), shop.count());
    for (int i = 1; i < shop.count(); ++i) {
        EXPECT_GT(shop.price(i), shop.price(i - 1));
        EXPECT_GT(planes()[i].ammunition, planes()[i - 1].ammunition);
    }
}

}  // namespace
}  // namespace vt::plane_tunnel
