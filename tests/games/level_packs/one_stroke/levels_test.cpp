// All 600 levels as they are built into the application: each can be drawn, by a finger, in one stroke.
#include <algorithm>
#include <map>
#include <set>

#include "engine/scene/random.h"
#include "games/level_packs/framework/level_text.h"
#include "games/level_packs/one_stroke/stroke.h"
#include "tests/engine/engine_fixture.h"

namespace vt::one_stroke {
namespace {

vec2 place(int position) {
    return OneLine_GridManager::GetGridManger().GetPosForGrid(position);
}

// Distance to the stretch between a and b, not to the endless line: the nearest point is held
// between the two ends. They must differ, or the division is by zero.
float distance_to(vec2 point, vec2 a, vec2 b) {
    const vec2 way = b - a;
    return glm::distance(point,
                         a + way * std::clamp(glm::dot(point - a, way) / glm::dot(way, way), 0.0f, 1.0f));
}

/// The same for mirrored and turned figures.
std::set<std::array<int, 4>> shape(const std::vector<OneLine_Ways>& ways) {
    // Of the four variants the smallest set stands for all, so two figures are alike exactly when
    // their results are equal.
    std::set<std::array<int, 4>> least;
    // Bit 0 mirrors the columns, bit 1 the rows, and 3 does both, which is half a turn. Quarter
    // turns are not tried.
    for (const int turned : {0, 1, 2, 3}) {
        std::vector<std::array<int, 4>> edges;
        int low_x = 99, low_y = 99;
        const auto x = [&](int dot) { return turned & 1 ? 9 - dot % 10 : dot % 10; };
        // Rows hold ten positions from 1 on, hence the minus one: 10 still lies in row 0, while
        // its column, 10 % 10, is 0 as well.
        const auto y = [&](int dot) { return turned & 2 ? 14 - (dot - 1) / 10 : (dot - 1) / 10; };
        for (const OneLine_Ways& way : ways)
            for (const int dot : {way.startingGridPosition, way.endGridPositon})
                low_x = std::min(low_x, x(dot)), low_y = std::min(low_y, y(dot));
        std::set<std::array<int, 4>> moved;
        for (const OneLine_Ways& way : ways) {
            // Measured from the figure's own corner, so that the same figure elsewhere on the grid
            // counts as the same.
            std::pair a{x(way.startingGridPosition) - low_x, y(way.startingGridPosition) - low_y};
            std::pair b{x(way.endGridPositon) - low_x, y(way.endGridPositon) - low_y};
            // Puts the smaller end first: the direction in which an edge was stored makes no
            // difference.
            if (b < a) std::swap(a, b);
            moved.insert({a.first, a.second, b.first, b.second});
        }
        if (least.empty() || moved < least) least = moved;
    }
    return least;
}

/// The dots that the next pass may reach.
std::vector<int> targets(const Stroke& stroke) {
    std::vector<int> found = stroke.dots();
    std::erase_if(found, [&](int dot) { return !stroke.edge_between(stroke.dot(), dot); });
    return found;
}

/// Begins anywhere and takes any edge.
bool blind_player_wins(Stroke stroke) {
    stroke.begin_at(Random::pick(stroke.dots()));
    // Ends by itself, because each step uses up one pass of an edge. The stroke is a copy, so the
    // caller's stays fresh.
    for (auto next = targets(stroke); !next.empty(); next = targets(stroke)) stroke.reach(Random::pick(next));
    return stroke.complete();
}

class OneStrokeLevels : public EngineTest {
  protected:
    template <class Check>
    static void each_level(const Check& check) {
        for (int world = 1; world <= OneLine_LevelData::worlds; ++world)
            for (int level = 1; level <= OneLine_LevelData::totalLevelsPerWorld; ++level) {
                // Names the level in the message of any check that fails inside, since the checks
                // themselves do not know it.
                SCOPED_TRACE("Package_" + std::to_string(world) + "/level_" + std::to_string(level));
                check(OneLine_LevelData::load(world, level), world, level);
            }
    }
};

TEST_F(OneStrokeLevels, AreWonByTheirSolutions) {
    each_level([](const std::vector<OneLine_Ways>& ways, int, int) {
        Stroke stroke(ways);
        int number = 0;
        for (const Step& step : solution(ways)) {
            ASSERT_EQ(step.number, ++number);
            // Takes effect at the first step alone; later the stroke stays at its end. The next
            // check therefore shows that each step begins where the last one ended.
            stroke.begin_at(step.from);
            ASSERT_EQ(stroke.dot(), step.from);
            ASSERT_TRUE(stroke.reach(step.to)) << "step " << number;
        }
        EXPECT_TRUE(stroke.complete());
        for (const OneLine_Ways& way : ways)
            EXPECT_EQ(steps_of(way).front().from, way.startingGridPosition)
                << "edges run like their first pass";
    });
}

TEST_F(OneStrokeLevels, SuitAFinger) {
    // Kept over all worlds, so a figure may not return in a later one either.
    std::set<std::set<std::array<int, 4>>> known;
    each_level([&](const std::vector<OneLine_Ways>& ways, int, int) {
        const Stroke stroke(ways);
        for (const int dot : stroke.dots()) {
            EXPECT_NE(dot % 10, 9) << "columns 0 to 8 lie centred";
            for (const int other : stroke.dots())
                EXPECT_TRUE(dot == other || glm::distance(place(dot), place(other)) >= 0.9f)
                    << dot << " " << other;
            for (const OneLine_Ways& way : ways) {
                const int a = way.startingGridPosition, b = way.endGridPositon;
                // Dots that an edge merely passes need room, or a finger on the way would seem to
                // touch them. The edge's own two ends are left out.
                EXPECT_TRUE(dot == a || dot == b || distance_to(place(dot), place(a), place(b)) >= 0.5f)
                    << dot << " beside " << a << " to " << b;
            }
        }
        for (const OneLine_Ways& way : ways)
            EXPECT_TRUE(!way.one_way() ||
                        glm::distance(place(way.startingGridPosition), place(way.endGridPositon)) > 1.99f);
        // insert reports false when an equal shape is in the set already, mirrored and turned ones
        // included.
        EXPECT_TRUE(known.insert(shape(ways)).second) << "this figure is there twice";
    });
}

// Holds every world to ranges for size, special edges and difficulty. The first three rest on
// fixed data; the last is an estimate from random play, so its bounds must leave room for chance.
TEST_F(OneStrokeLevels, GrowFromWorldToWorld) {
    struct World {
        // Lowest and highest allowed value, both included.
        int dots[2], strokes[2], one_way[2], repeated[2];
        int wins[2];  // of a blind player, in per cent
    };
    // One row per world in order, world 1 at index 0; a new world needs a new row.
    const World worlds[] = {
        {{4, 7}, {4, 10}, {0, 0}, {0, 0}, {30, 100}}, {{6, 9}, {8, 15}, {0, 0}, {0, 0}, {15, 40}},
        {{6, 9}, {8, 15}, {0, 0}, {0, 0}, {15, 40}},  {{7, 12}, {10, 20}, {1, 3}, {0, 0}, {8, 20}},
        {{7, 12}, {10, 20}, {1, 3}, {0, 0}, {8, 20}}, {{8, 14}, {12, 24}, {0, 2}, {1, 2}, {5, 15}},
        {{8, 14}, {12, 24}, {0, 2}, {1, 2}, {5, 15}}, {{10, 16}, {16, 30}, {2, 5}, {1, 3}, {3, 8}},
        {{10, 16}, {16, 30}, {2, 5}, {1, 3}, {3, 8}}, {{12, 20}, {20, 40}, {2, 6}, {2, 5}, {0, 4}},
        {{12, 20}, {20, 40}, {2, 6}, {2, 5}, {0, 4}}, {{12, 20}, {20, 40}, {2, 6}, {2, 5}, {0, 4}}};
    constexpr int tries = 40;  // a level
    std::map<int, int> wins;
    const auto within = [](auto value, const int(&range)[2]) {
        // Sizes come in as unsigned numbers and are cast, so that they compare properly with the
        // int bounds.
        return static_cast<int>(value) >= range[0] && static_cast<int>(value) <= range[1];
    };
    each_level([&](const std::vector<OneLine_Ways>& ways, int number, int) {
        const World& world = worlds[number - 1];
        EXPECT_TRUE(within(Stroke(ways).dots().size(), world.dots));
        // Counts passes and not edges: one that must be crossed twice counts as two strokes.
        EXPECT_TRUE(within(solution(ways).size(), world.strokes));
        EXPECT_TRUE(within(std::ranges::count_if(ways, &OneLine_Ways::one_way), world.one_way));
        EXPECT_TRUE(within(std::ranges::count_if(ways, &OneLine_Ways::repeated), world.repeated));
        for (int i = 0; i < tries; ++i) wins[number] += blind_player_wins(Stroke(ways));
    });
    for (const auto& [number, won] : wins)
        EXPECT_TRUE(
            within(100 * won / (tries * OneLine_LevelData::totalLevelsPerWorld), worlds[number - 1].wins))
            << "world " << number << ": " << won;
}

TEST_F(OneStrokeLevels, ADamagedTextIsNoLevel) {
    const std::string good = write_ways({{1, 3, 1}});
    // Blanks and line ends around the text are allowed.
    EXPECT_EQ(read_ways("good", " " + good + "\n").size(), 1u);
    // Each bad part follows a good one behind "=", so one broken edge must spoil the whole level
    // and not be skipped.
    for (const char* bad : {"{}", "no text", R"({"startingGridPosition":1,"endGridPositon":1})"})
        EXPECT_THROW(read_ways("bad", good + "=" + bad), level_packs::LevelTextError) << bad;
}

TEST(OneStrokeLevelsDrawnByHand, StrokesOverOneAnotherBecomeOneEdge) {
    // Four strokes in drawing order; the last three run over the same pair of dots, one of them
    // backwards.
    const auto edges = join_strokes({{12, 13, 1}, {13, 23, 2}, {23, 13, 3}, {13, 23, 4, 1, 2}});
    ASSERT_EQ(edges.size(), 2u);
    EXPECT_EQ(edges[0].pathTag, 1);
    EXPECT_EQ(edges[0].solutions, "");
    EXPECT_EQ(edges[1].pathTag, 3);
    // The passes of the joined edge by stroke number: s runs like the first of them, o the
    // opposite way. An edge with a single pass keeps this empty.
    EXPECT_EQ(edges[1].solutions, "2_s,3_o,4_s");
    EXPECT_EQ(edges[1].solutionPosition, 2);
    // Just the last stroke carried the mark for one way, yet it holds for the joined edge.
    EXPECT_TRUE(edges[1].one_way());
}

// Position 10 lies in column 0 of the first row, left of 1, and not at its right end behind 9.
// Columns are 2/3 apart and rows 7/15: 131 is column 1 of row 13, so y is 3.7 - 13 * 7/15, about
// -2.3667.
TEST(OneStrokeGrid, TensLieLeftmostInTheirRow) {
    const struct {
        int position;
        vec2 place;
    } cases[] = {{10, {-2.6666667f, 3.7f}},       {1, {-2, 3.7f}},
                 {9, {3.3333333f, 3.7f}},         {11, {-2, 3.2333333f}},
                 {20, {-2.6666667f, 3.2333333f}}, {131, {-2, -2.3666666f}}};
    for (const auto& each : cases)
        EXPECT_LT(glm::distance(place(each.position), each.place), 1e-5f) << each.position;
}

TEST(OneStrokeRules, ArrowsAndPipsDecideWhatMayBeCrossed) {
    // 1 to 3 one way only; 3 to 5 twice; 5 to 1.
    Stroke stroke({{1, 3, 1, 1, 2}, {3, 5, 2, 2, 1, "2_s,3_o"}, {5, 1, 4}});
    // A beginning without a step does not bind: after the refusal the stroke may still begin at 1.
    stroke.begin_at(3);
    EXPECT_FALSE(stroke.reach(1)) << "against the arrow";
    stroke.begin_at(1);
    EXPECT_TRUE(stroke.reach(3));
    stroke.begin_at(5);
    EXPECT_EQ(stroke.dot(), 3) << "a stroke goes on from its end";
    EXPECT_TRUE(stroke.reach(5));
    // The edge from 3 to 5 stands second in the list and wants two passes; one alone does not
    // finish it.
    EXPECT_FALSE(stroke.connected(1));
    EXPECT_TRUE(stroke.reach(3));
    EXPECT_TRUE(stroke.connected(1));
    // At 3 the arrow forbids the way to 1, and both passes to 5 are used up, though the edge from
    // 5 to 1 is still open.
    EXPECT_TRUE(targets(stroke).empty()) << "a dead end";
    EXPECT_EQ(stroke.undo(), 1);
    EXPECT_EQ(stroke.dot(), 5);
    // Goes to 1 with one pass between 3 and 5 taken back, so every edge has been touched and the
    // figure is still not complete.
    EXPECT_TRUE(stroke.reach(1));
    EXPECT_FALSE(stroke.complete());
    // Undoes until nothing is left, which also frees the choice of the first dot again.
    while (stroke.undo()) {
    }
    EXPECT_FALSE(stroke.started());
    stroke.begin_at(5);
    EXPECT_EQ(stroke.dot(), 5) << "a new stroke begins anywhere";
}

}  // namespace
}  // namespace vt::one_stroke
