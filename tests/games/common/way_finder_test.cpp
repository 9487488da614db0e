/*
 * Tries WayFinder on small tracks whose answer can be counted by hand: pairs of pieces that trap a
 * player, single pieces with their open entries, and turned pieces of a pipe 64 places round, the
 * widest that a Row holds.
 */
#include "tests/games/common/way_finder.h"

#include <gtest/gtest.h>

namespace vt {
namespace {

TEST(WayFinder, FindsThePairThatWasBlockedOnPurpose) {
    const WayFinder road{.places = 5, .aside = 1};
    const Rows left_gap = rows({".....", ".####", ".....", "....."}), right_gap = rows({"###..", "....."});
    const Rows middle = rows({".....", "##.##", ".....", "....."});
    EXPECT_EQ(road.first_trap({left_gap, middle}), std::nullopt);
    // From the right gap's edge to the left one are four places, but only three steps.
    EXPECT_EQ(road.first_trap({middle, left_gap, right_gap}), std::pair(2, 1));
    EXPECT_EQ((WayFinder{.places = 5, .aside = 2}.first_trap({middle, left_gap, right_gap})), std::nullopt);
}

TEST(WayFinder, KnowsWaysThatAreNone) {
    // Place 0 is the leftmost character but the lowest bit, so the masks read mirrored: 0b00011
    // means the two places on the left.
    const struct {
        const char* what;
        WayFinder track;
        Rows piece;
        Row ways;
    } cases[] = {
        {"a closed wall", {5, 4}, rows({".....", "#####", "....."}), 0b00000},
        {"nothing", {5, 1}, rows({".....", "....."}), 0b11111},
        {"a long wall is not jumped", {5, 4}, rows({"..#..", "..#..", "#.###"}), 0b00011},
        {"a wall of one row is passed before it", {5, 4}, rows({".....", "..#..", "#.###"}), 0b11111},
        {"one place a row", {5, 1}, rows({".....", ".....", "####."}), 0b11100},
        {"edges", {5, 1, false}, rows({".....", "####."}), 0b11000},
        {"round", {5, 1, true}, rows({".....", "####."}), 0b11001},
    };
    for (const auto& it : cases) EXPECT_EQ(it.track.ways_into(it.piece), it.ways) << it.what;
}

TEST(WayFinder, TurnsPiecesOfAPipe) {
    const WayFinder pipe{.places = 64, .aside = 2, .round = true};
    Rows piece(12, 0);
    piece[6] = (Row(1) << 20) - 1;
    std::vector<Rows> turned;
    // Turns run from -64 by sevens: the first is a full turn back and changes nothing, the second,
    // -57, is the same as 7.
    for (int by = 0; by < 100; ++by) turned.push_back(pipe.turned(piece, by * 7 - 64));
    EXPECT_EQ(turned[0], piece);
    EXPECT_EQ(turned[1][6], piece[6] << 7);
    EXPECT_EQ(pipe.first_trap(turned), std::nullopt);
    // Only place 0 is free here. From the far side of the pipe it is 32 places away, but six rows
    // at 2 aside give 12.
    turned.push_back(Rows(4, ~Row(1)));
    EXPECT_TRUE(pipe.first_trap(turned));
}

}  // namespace
}  // namespace vt
