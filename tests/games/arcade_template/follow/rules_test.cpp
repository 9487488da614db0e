// The meadow's pieces, the way that the mother draws and how steps after her are judged, without a scene.
#include <gmock/gmock.h>

#include <algorithm>

#include "engine/scene/random.h"
#include "games/arcade_template/follow/route.h"

namespace vt::follow {
namespace {

using testing::ElementsAre;

using Convert = TK_EnvironmentUnitToRealWorldConverter;

TEST(TrailkinGrid, ASlantingSwipeCountsAsUpOrDownUnlessItIsFlatter) {
    // Only x and z count, and z wins a tie: 0.5 against 0.5 is up, while 0.6 against 0.5 is flat
    // enough for left. The 9 in y changes nothing, and a swipe of no length comes out as down.
    EXPECT_EQ(Convert::NormalizeWorldVector({0.5f, 0, 0.5f}), up);
    EXPECT_EQ(Convert::NormalizeWorldVector({-0.6f, 0, 0.5f}), left);
    EXPECT_EQ(Convert::NormalizeWorldVector({0.1f, 9, -0.2f}), down);
    EXPECT_EQ(Convert::NormalizeWorldVector({0, 0, 0}), down);
    // A cell's y becomes the world's z, and the height stays 0.
    EXPECT_EQ(Convert::ConvertBoardToRealWorldPos({3, -2}), vec3(3, 0, -2));
}

TEST(TrailkinGrid, PiecesFollowEachOther) {
    const ChunkMeasures measures;
    // Without a piece before it, the first one starts the chain; each later one is placed from the
    // piece that was placed last.
    ChunkPlace place = place_after(nullptr, up, measures);
    EXPECT_EQ(place.size, Cell(6, 36));
    struct Next {
        Cell forward, offset, size;
        TurnType turn;
    };
    // Offsets are the lowest corner of a piece. The first covers columns 0 to 5 and rows 0 to 35;
    // the piece to the left starts at -30 and is 36 wide, so it ends at column 5 and lies above
    // the whole end of the first. Going up again from -66 starts at -72, just beyond the left end
    // and in the same rows from 36.
    for (const Next& next : {Next{left, {-30, 36}, {36, 6}, TurnType::VerToLeft},
                             Next{left, {-66, 36}, {36, 6}, TurnType::LeftToLeft},
                             Next{up, {-72, 36}, {6, 36}, TurnType::LeftToVer},
                             Next{right, {-72, 72}, {36, 6}, TurnType::VerToRight},
                             Next{right, {-36, 72}, {36, 6}, TurnType::RightToRight},
                             Next{up, {0, 72}, {6, 36}, TurnType::RightToVer},
                             Next{up, {0, 108}, {6, 36}, TurnType::VerToVer}}) {
        EXPECT_EQ(GetTurnType(place.forward, next.forward), next.turn);
        // Each turn in the table must also be one that the game can choose, and be listed once, or
        // it would be drawn more often than the others.
        EXPECT_EQ(std::ranges::count(ways_after(place.forward), next.forward), 1);
        place = place_after(&place, next.forward, measures);
        EXPECT_EQ(place.offset, next.offset);
        EXPECT_EQ(place.size, next.size);
    }
    // The way back is missing from both lists: no right after left and no down after up, so that a
    // piece never lies on the one before it.
    EXPECT_THAT(ways_after(left), ElementsAre(up, left));
    EXPECT_THAT(ways_after(up), ElementsAre(up, right, left));
}

TEST(TrailkinGrid, TheWayThroughStaysFreeWhereverObstaclesStand) {
    const ChunkMeasures measures;
    // Answers 1 for every cell, the most crowded case, so what is still free afterwards is what
    // the rules themselves keep open.
    const auto crowded = [](Cell) { return 1.0f; };
    const ChunkPlace first = place_after(nullptr, up, measures);
    const ChunkPlace second = place_after(&first, left, measures);
    const ChunkPlace third = place_after(&second, up, measures);
    // The piece before is passed along because a corner needs a second free strip, where the way
    // comes in; the first piece has none.
    const CellMap straight = free_cells(first, nullptr, measures, crowded);
    const CellMap turned = free_cells(second, &first, measures, crowded);
    const CellMap back = free_cells(third, &second, measures, crowded);
    for (int y = 0; y < 36; ++y)
        for (int x = 0; x < 6; ++x) {
            EXPECT_EQ(straight.at({x, y}), x >= 2 && x <= 4) << x << ", " << y;
            // The third piece goes up after one to the left, so besides its own lane in columns 2
            // to 4 it keeps rows 2 to 4 open, through which the way enters from the side.
            EXPECT_EQ(back.at({x, y}), (x >= 2 && x <= 4) || (y >= 2 && y <= 4)) << x << ", " << y;
            // The second piece lies on its side, so y runs along its 36 columns and x across its 6
            // rows. Its offset is (-30, 36), so the columns 2 to 4 of the first piece are reached
            // at y 32 to 34.
            const Cell here = second.offset + Cell(y, x);
            EXPECT_EQ(turned.at({y, x}), (x >= 2 && x <= 4) || (here.x >= 2 && here.x <= 4))
                << y << ", " << x;
        }
}

TEST(TrailkinGrid, ObstaclesFillTheBlockedCells) {
    CellMap free({6, 9}, true);
    // Four cells in a square become one tree, named by its lowest cell, and the single cell that
    // is left over becomes a bush.
    for (const Cell cell : {Cell(0, 0), Cell(1, 0), Cell(0, 1), Cell(1, 1), Cell(3, 4)})
        free.set(cell, false);
    auto found = obstacles_on(free);
    ASSERT_EQ(found.size(), 2u);
    EXPECT_EQ(found[0].kind, Obstacle::tree);
    EXPECT_EQ(found[0].cell, Cell(0, 0));
    EXPECT_EQ(found[1].kind, Obstacle::bush);
    EXPECT_EQ(found[1].cell, Cell(3, 4));

    // Along an edge fences and hay stacks take two cells each; none is left bare, none is taken twice.
    CellMap edge({6, 9}, true);
    for (int y = 0; y < 9; ++y) edge.set({5, y}, false);
    // Many rounds, since the pieces along the edge may come out differently each time. Nine is
    // odd, so pieces of two cells can't make up the sum alone: at least one bush has to fill a
    // gap.
    for (int round = 0; round < 50; ++round) {
        int taken = 0;
        for (const ObstaclePlace& each : obstacles_on(edge)) {
            EXPECT_EQ(each.cell.x, 5);
            taken += each.kind == Obstacle::bush ? 1 : 2;
        }
        EXPECT_EQ(taken, 9);
    }
}

/// A corner: up between 0 and 5, then left above row 9.
struct Corner {
    // The first function keeps a pointer to this very Corner. Don't copy or move one, since the
    // copy's ground would go on asking the old one about its flock.
    Ground ground{
        .walkable = [this](Cell cell) { return has(cell) && std::ranges::count(flock, cell) == 0; },
        .up_dir = [](Cell cell) { return cell.y > 9 ? left : up; },
        .right_dir = [](Cell cell) { return cell.y > 9 ? up : right; },
    };
    std::vector<Cell> flock;
    // Up to row 9 the way is columns 0 to 5; above it the way is rows 10 to 15, from column 5 to
    // column -59. Both parts are six cells wide.
    static bool has(Cell cell) {
        if (cell.y > 9) return cell.y < 16 && cell.x < 6 && cell.x > -60;
        return cell.x >= 0 && cell.x < 6 && cell.y >= 0;
    }
};

TEST(TrailkinRoute, EveryWayCanBeWalkedAndNeverMeetsTheFlock) {
    // A fixed seed makes the 2000 routes the same in each run, so that a failure can be repeated.
    Random::seed(7);
    Corner corner;
    corner.flock = {{4, 9}, {4, 8}, {3, 8}, {3, 9}};
    for (int round = 0; round < 2000; ++round) {
        // Gives lengths from 2 to 11 cells, each of them 200 times.
        const int cells = 2 + round % 10;
        const auto route = route_to_next_stop(corner.ground, {4, 9}, {4, 10}, cells, 0.8f);
        ASSERT_EQ(static_cast<int>(route.size()), cells);
        EXPECT_EQ(route.front(), Cell(4, 10));
        for (std::size_t i = 1; i < route.size(); ++i) {
            const Cell moved = route[i] - route[i - 1];
            // Exactly one cell sideways or upwards: neither a diagonal nor a pause is a step that
            // the young could copy.
            EXPECT_EQ(std::abs(moved.x) + std::abs(moved.y), 1);
            EXPECT_TRUE(corner.ground.walkable(route[i]));
            EXPECT_EQ(std::count(route.begin(), route.end(), route[i]), 1);
        }
    }
}

TEST(TrailkinRoute, ABlockedMotherGoesAsFarAsSheCan) {
    const Ground dead_end{.walkable = [](Cell cell) { return cell.x == 0 && cell.y >= 0 && cell.y <= 5; }};
    const auto route = route_to_next_stop(dead_end, {0, 0}, {0, 1}, 9, 0.5f);
    EXPECT_EQ(route.back(), Cell(0, 4));  // from the last cell there would be no way on
    // The cell that she is already heading for is part of the route even if it isn't walkable, so
    // the route isn't empty here.
    EXPECT_THAT(route_to_next_stop({.walkable = [](Cell) { return false; }}, {0, 0}, {0, 1}, 3, 0.5f),
                ElementsAre(Cell(0, 1)));
}

TEST(TrailkinRoute, StepsCountInTheirOrder) {
    // The first cell is where the flock stands, and the last one is the goal.
    RecentPath path({{3, 4}, {3, 5}, {3, 6}, {4, 6}});
    EXPECT_TRUE(path.allows({3, 4}));   // where they stand
    EXPECT_FALSE(path.allows({3, 6}));  // skips a cell
    EXPECT_EQ(path.next(), Cell(3, 5));
    EXPECT_TRUE(path.allows({3, 5}));
    // Reaching a cell moves the place in the path on by one; from there the cell before, the same
    // one and the next one are open.
    path.reach({3, 5});
    EXPECT_TRUE(path.allows({3, 4}));  // back
    EXPECT_FALSE(path.is_goal({3, 5}));
    EXPECT_TRUE(path.allows({3, 6}));
    EXPECT_TRUE(path.is_goal({3, 6}));
    path.reach({3, 6});
    path.reach({4, 6});
    // At the end next() stays on the last cell instead of running past it.
    EXPECT_EQ(path.next(), Cell(4, 6));
    // An empty path has to be askable too, as there is none before the first turn: next() gives
    // cell (0, 0), but no step is allowed, not even there.
    EXPECT_EQ(RecentPath().next(), Cell(0, 0));
    EXPECT_FALSE(RecentPath().allows({0, 0}));
}

}  // namespace
}  // namespace vt::follow
