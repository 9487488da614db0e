// Whether there is always a way, and what stands on the track.
#include <gtest/gtest.h>

#include <cmath>
#include <set>

#include "games/arcade/sky_hover/lerp_type.h"
#include "games/arcade/sky_hover/models.h"
#include "games/arcade/sky_hover/segments.h"
#include "games/arcade/sky_hover/ships.h"
#include "tests/games/common/way_finder.h"

namespace vt::sky_hover {
namespace {

// The ship counts as 6 wide here. The test of the meshes below holds all ships to it, so a wider
// ship needs a new value and with it a new search for ways.
constexpr float ship_half_width = 3;
constexpr float limit = 95;  // as far to a side as the ship gets
// A row has one bit for each place where the middle of the ship can be, so 64 places need a Row of
// 64 bits.
constexpr int places = 64;
// There are 63 gaps between 64 places, about 3.02 each, which puts the first place at -95 and the
// last at 95.
constexpr float place_width = 2 * limit / (places - 1);
// Between two rows there is one without obstacles, where the ship has come half as far aside.
constexpr float aside_at_full_speed = row_distance / 2 / 200 * 30;

/// How far an obstacle reaches to each side when it is at its largest, however it is turned.
float largest_half_width(Obstacle kind) {
    // The widths are written down by hand and not taken from the meshes. The test of the meshes
    // compares both, so a changed mesh or scale shows up there. The 8 after the switch is also the
    // upper bound which that test sets for each of its kinds.
    switch (kind) {
        case Obstacle::cone:
        case Obstacle::thorn:
            return 6.5f;
        case Obstacle::wall:
            return 6;
        case Obstacle::box:
            return 5.7f;  // on its edge
        case Obstacle::pyramid:
        case Obstacle::rock:
            return 7;  // a pyramid is across its corners
        case Obstacle::spindle:
            return 7.8f;
        case Obstacle::pine:
            return 5;
    }
    return 8;
}

Row row_of(const std::vector<float>& obstacles, float half_width, float shift) {
    // A set bit is a place where the ship would touch an obstacle. Both half widths are added, so
    // the ship can be treated as a point. With one obstacle at 0 and a half width of 5, places
    // closer than 8 are closed: bits 29 to 34, from about -7.5 to 7.5.
    Row row = 0;
    for (int i = 0; i < places; ++i)
        for (const float x : obstacles)
            if (std::abs(static_cast<float>(i) * place_width - limit - x - shift) <
                half_width + ship_half_width)
                row |= Row(1) << i;
    return row;
}

/// A segment at all moments of its motion, with all obstacles at their largest.
std::set<Rows> moments(const SegmentPlan& plan) {
    const float half = largest_half_width(plan.kind);
    // Gives near row, clear row, far row, clear row. The clear rows give the ship room to move
    // aside between obstacles. The two arguments are how far each row is shifted at that moment.
    const auto at = [&](float near, float far) {
        return Rows{row_of(plan.near, half, near), 0, row_of(plan.far, half, far), 0};
    };
    // Being a set, it drops moments that close the same places, which keeps the later search
    // through all pairs small.
    std::set<Rows> all;
    constexpr float step = 3;
    // The two walls move independently, so each position of one is combined with each of the
    // other: 0, -3 and so on to -186, which makes 63 times 63 moments. The step of 3 is a little
    // less than the distance between places.
    if (plan.kind == Obstacle::wall) {
        for (float near = 0; near > -188; near -= step)
            for (float far = 0; far > -188; far -= step) all.insert(at(near, far));
    } else if (plan.kind == Obstacle::box) {
        // Both rows of boxes move together, so one shift serves for both, up to two edges to
        // either side.
        for (float shift = -2 * box_edge; shift <= 2 * box_edge; shift += 1) all.insert(at(shift, shift));
    } else {
        // The other kinds do not move sideways, and they are taken at their largest, so one moment
        // covers them.
        all.insert(at(0, 0));
    }
    return all;
}

TEST(SkyHoverTrack, AlwaysLeavesAWayAtFullSpeed) {
    // The cast rounds down, so the ship is never granted more places to the side than it can reach
    // at full speed.
    const WayFinder track{.places = places, .aside = static_cast<int>(aside_at_full_speed / place_width)};
    std::set<Rows> all;
    std::set<Row> last_rows;
    for (const auto& environment : environments())
        for (const SegmentPlan& plan : environment)
            for (const Rows& rows : moments(plan)) {
                all.insert(rows);
                // Index 2 is the far row, the last one with obstacles before the next segment
                // begins.
                last_rows.insert(rows[2]);
            }
    int traps = 0;
    // Any far row may come before any segment, also one from another environment, so the result
    // does not depend on the order in which segments are drawn. Pairs without a way are counted
    // and reported once.
    for (const Rows& next : all)
        for (const Row last : last_rows) traps += !track.leads_on({last, 0}, next);
    EXPECT_EQ(traps, 0);
}

TEST(SkyHoverTrack, NoShipGetsFarAlongAnEdge) {
    for (const auto& environment : environments())
        for (const float edge : {-limit, limit}) {
            // Counts obstacles that a ship flying along this edge cannot miss even at their very
            // middle. At the right edge of 95 an obstacle at 92 counts and one at 91 does not.
            int in_the_way = 0;
            for (const SegmentPlan& plan : environment) {
                if (plan.kind == Obstacle::wall || plan.kind == Obstacle::box || plan.kind == Obstacle::cone)
                    continue;  // not always there
                for (const auto* row : {&plan.near, &plan.far})
                    for (const float x : *row) in_the_way += std::abs(x - edge) <= ship_half_width;
            }
            EXPECT_GE(in_the_way, 1) << edge;
        }
}

TEST(SkyHoverTrack, HasSixSegmentsInEachEnvironmentAndEveryKindOfObstacle) {
    std::set<Obstacle> kinds;
    EXPECT_EQ(environments().size(), 3u);
    for (const auto& environment : environments()) {
        EXPECT_EQ(environment.size(), 6u);
        for (const SegmentPlan& plan : environment) {
            kinds.insert(plan.kind);
            for (const auto* row : {&plan.near, &plan.far}) {
                EXPECT_GE(row->size(), 1u);
                EXPECT_LE(row->size(), 4u);
            }
            EXPECT_GE(plan.coins.count, 5);
            EXPECT_LE(plan.coins.count, 8);
        }
    }
    // Collected over all environments together, as a single environment need not have each kind.
    EXPECT_EQ(kinds.size(), 8u);
}

TEST(SkyHoverTrack, CoinsLieClearOfAllObstacles) {
    // The coin's reach, and the farthest that an obstacle reaches along the track. The latter
    // agrees with the bound of 8 in the test of the meshes.
    constexpr float coin = 2.2f, deepest = 8;
    int number = 0;
    for (const auto& environment : environments())
        for (const SegmentPlan& plan : environment) {
            ++number;
            // How far the obstacles of this kind wander from their planned x. The 200 for walls
            // covers the whole range used in moments(), so close to a row of walls a coin must be
            // more than 208.2 from each planned x, which no two points on the track are.
            const float sweep = plan.kind == Obstacle::wall  ? 200
                                : plan.kind == Obstacle::box ? 2 * box_edge
                                                             : 0;
            for (int i = 0; i < plan.coins.count; ++i) {
                const auto step = static_cast<float>(i);
                // Coins form a straight line: each one is a fixed step further along the track and
                // plan.coins.aside further to the side.
                const float x = plan.coins.x + step * plan.coins.aside;
                const float z = plan.coins.first_z + step * coin_distance;
                EXPECT_LT(std::abs(x), limit);
                EXPECT_LT(std::abs(z), segment_depth / 2);
                for (const auto& [row, row_z] :
                     {std::pair(&plan.near, -row_distance / 2), std::pair(&plan.far, row_distance / 2)}) {
                    // A coin more than 10.2 before or behind the row cannot touch it, whatever its
                    // x, so only the coins beside the row are measured.
                    if (std::abs(z - row_z) > deepest + coin) continue;
                    for (const float obstacle : *row)
                        EXPECT_GT(std::abs(x - obstacle), largest_half_width(plan.kind) + sweep + coin)
                            << "segment " << number << ", coin " << i;
                }
            }
        }
}

TEST(SkyHoverTrack, ObstaclesAndShipsAreAsWideAsTheWaysAllowFor) {
    // For a mesh that turns, the distance of a vertex from the upright axis counts, since any
    // corner may come to point sideways. Otherwise its x is enough.
    const auto half_width = [](const MeshPtr& mesh, bool turns) {
        float most = 0;
        for (const MeshVertex& vertex : mesh->vertices())
            most = std::max(
                most, turns ? std::hypot(vertex.position.x, vertex.position.z) : std::abs(vertex.position.x));
        return most;
    };
    const struct {
        Obstacle kind;
        MeshPtr mesh;
        // The greatest scale of this kind. A pyramid at 1.7 may therefore have corners at most
        // about 4.1 from its axis to stay within 7.
        float largest;
        bool turns;
    } cases[] = {
        {Obstacle::cone, cone_mesh(), 2, false},        {Obstacle::thorn, thorn_mesh(), 2, true},
        {Obstacle::wall, wall_mesh(), 2, false},        {Obstacle::pyramid, pyramid_mesh(), 1.7f, true},
        {Obstacle::spindle, rotor_mesh(), 1.8f, false}, {Obstacle::pine, pine_mesh(), 1.15f, true},
        {Obstacle::rock, rock_mesh(), 3, false}};
    for (const auto& each : cases) {
        EXPECT_LE(half_width(each.mesh, each.turns) * each.largest, largest_half_width(each.kind))
            << static_cast<int>(each.kind);
        EXPECT_LE(largest_half_width(each.kind), 8);
    }
    // The box is missing from the table above because its mesh must have exactly the edge that the
    // shifts in moments() are built from.
    EXPECT_NEAR(box_mesh()->bounds().size().x, box_edge, 0.01f);
    for (int i = 0; i < ships.count(); ++i) {
        const vec3 size = ship_of(i).mesh->bounds().size();
        EXPECT_LE(size.x / 2, ship_half_width) << i;
        EXPECT_GE(size.z, 6) << i;
        EXPECT_LE(size.z, 8) << i;
    }
}

TEST(SkyHoverEasing, FollowsItsTable) {
    const auto at = [](int type, float t) {
        return ZephraneEasyType::MatchedLerpType(static_cast<ZephraneLerpType>(type), t);
    };
    // Each curve must start at 0 and end at 1, or a movement driven by it would jump at its ends.
    for (int type = 0; type <= 12; ++type) {
        EXPECT_FLOAT_EQ(at(type, 0), 0) << type;
        EXPECT_FLOAT_EQ(at(type, 1), 1) << type;
    }
    for (const int in_out : {3, 6, 9, 12}) EXPECT_FLOAT_EQ(at(in_out, 0.5f), 0.5f) << in_out;
    // Half way tells the curves apart: 0.25, 0.125 and 0.0625 are the second, third and fourth
    // power of one half, while 0.75 and 0.875 are 1 minus the second and third. The 0.96875 is 1
    // minus the fifth.
    EXPECT_FLOAT_EQ(at(1, 0.5f), 0.25f);
    EXPECT_FLOAT_EQ(at(2, 0.5f), 0.75f);
    EXPECT_FLOAT_EQ(at(4, 0.5f), 0.125f);
    EXPECT_FLOAT_EQ(at(5, 0.5f), 0.875f);
    EXPECT_FLOAT_EQ(at(7, 0.5f), 0.0625f);
    EXPECT_FLOAT_EQ(at(11, 0.5f), 0.96875f);
    EXPECT_FLOAT_EQ(at(13, 0.3f), 0.3f) << "outside the table";
}

}  // namespace
}  // namespace vt::sky_hover
