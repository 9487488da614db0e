/*
 * Tests the rules that need no scene: which command a swipe gives, how the text of the patterns is
 * read, and whether the road can be passed. For the last one, blocked_rows() turns each pattern
 * into rows of bits, and a WayFinder searches their sequences for a trap.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "games/arcade/lane_runner/patterns.h"
#include "games/arcade/lane_runner/swipe.h"
#include "tests/games/common/way_finder.h"

namespace vt::lane_runner {
namespace {

// The cases sit on either side of each limit: 20 is too short and 21 enough; 30 by 29 goes
// sideways and 30 by 30 already up. Nearly vertical swipes are not symmetric: one step to the
// right still counts upwards, but neither to the left nor downwards.
TEST(LaneRunnerRules, ASwipeCommandsByItsLengthAndAngle) {
    using enum DirectionInput;
    const struct {
        glm::vec2 way;
        DirectionInput command;
    } cases[] = {{{21, 0}, Right},   {{20, 0}, Null},   {{-21, 0}, Left},  {{30, 29}, Right},
                 {{30, 30}, Up},     {{30, -30}, Down}, {{-30, 29}, Left}, {{-30, 31}, Up},
                 {{-30, -31}, Down}, {{20, 21}, Up},    {{20, 20}, Null},  {{-20, 21}, Up},
                 {{5, -21}, Down},   {{-5, -21}, Down}, {{0, 90}, Null},   {{0, -90}, Null},
                 {{1, 90}, Up},      {{-1, 90}, Null},  {{1, -90}, Null},  {{-1, -90}, Null},
                 {{-2, 90}, Up},     {{0, 0}, Null}};
    for (const auto& [way, command] : cases)
        EXPECT_EQ(swiped({100, 100}, glm::vec2(100, 100) + way), command) << way.x << ", " << way.y;
}

TEST(LaneRunnerRules, PatternsAreReadInTheOrderInWhichTheyAreMet) {
    const std::vector<SetItem> read = read_patterns(R"(
o.............................x
...............................
4..............................
...............................
...............................
)");
    ASSERT_EQ(read.size(), 1u);
    // The first character of a line lands in the last cell and the last character in cell 0,
    // because the highest cell is met first.
    EXPECT_EQ(read[0].lanes[0][30], (Cell{1, 0}));
    EXPECT_EQ(read[0].lanes[0][0], (Cell{9, 0}));
    EXPECT_EQ(read[0].lanes[2][30], (Cell{1, 1}));
    EXPECT_EQ(read[0].lanes[4][15], Cell{});
}

/// What nobody jumps over or rolls through, at the highest speed: a change of lane takes six rows then. Six
/// places lie between two lanes.
Rows blocked_rows(const SetItem& pattern) {
    constexpr int block = 3, cart = 5;
    Rows rows(32, 0);
    for (int lane = 0; lane < 3; ++lane)
        for (int row = 0; row < row_count; ++row) {
            // Only every second lane of the pattern is read, the ones that lie in the middle of
            // the runner's three.
            const int type = pattern.lanes[2 * lane][row].type;
            if (type != block && type != cart) continue;
            const int met = row_count - 1 - row;
            // A block takes its own row and one on each side; a cart comes towards the runner and
            // is met earlier. Met at 10, a block fills rows 9 to 11 and a cart 6 and 7.
            const int first = type == block ? met - 1 : met - 4, last = type == block ? met + 1 : met - 3;
            for (int each = first; each <= last; ++each)
                for (int place = std::max(6 * lane - 3, 0); place <= std::min(6 * lane + 3, 12); ++place)
                    rows[each] |= Row(1) << place;
        }
    return rows;
}

TEST(LaneRunnerRules, AWayLeadsThroughAnyTwoPatterns) {
    std::vector<Rows> pieces;
    for (const SetItem& pattern : patterns()) pieces.push_back(blocked_rows(pattern));
    // Keeps the search below from passing just because hardly any patterns were read.
    EXPECT_GE(pieces.size(), 12u);
    // One place aside for each row makes the six rows for a change of lane.
    const WayFinder road{.places = 13, .aside = 1};
    EXPECT_EQ(road.first_trap(pieces), std::nullopt);
}

}  // namespace
}  // namespace vt::lane_runner
