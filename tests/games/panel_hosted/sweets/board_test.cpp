/*
 * Writes boards as rows of letters and reads them back the same way, so each rule can be checked
 * against a small picture. The helpers translate in both directions, with x to the right and y
 * downward, and count letters or cleared cells. On top of them the tests follow a board's life:
 * how it is built, filled, matched, swapped and dealt anew. Clearing and filling are separate
 * calls, so a board can be examined with its holes still open.
 */
#include "games/panel_hosted/sweets/board.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <string>

#include "engine/scene/random.h"

namespace vt::sweets {
namespace {

using testing::IsEmpty;
using testing::SizeIs;

/// A board from rows of letters: the colours a to f, '.' free, '#' a barrier, '*' a rainbow.
SweetsBoard board(const std::vector<std::string>& rows) {
    SweetsBoard made(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
    for (int y = 0; y < made.cells().rows; ++y) {
        for (int x = 0; x < made.cells().columns; ++x) {
            const char letter = rows[y][x];
            // For '.', '#' and '*' this gives a colour that doesn't exist; the lines below replace
            // the whole sweet before it is put down.
            Sweet sweet{SweetsType::NORMAL, static_cast<ColorType>(letter - 'a')};
            if (letter == '.') sweet = {};
            if (letter == '#') sweet = {SweetsType::BARRIER};
            if (letter == '*') sweet = {SweetsType::RAINBOWCANDY, ColorType::ANY};
            made.put({x, y}, sweet);
        }
    }
    return made;
}

// The inverse of board(). The type is looked at after the colour and overrides it, because free
// cells, barriers and rainbows have no letter of their own colour.
std::vector<std::string> rows(const SweetsBoard& board) {
    std::vector<std::string> rows(board.cells().rows);
    for (int y = 0; y < board.cells().rows; ++y) {
        for (int x = 0; x < board.cells().columns; ++x) {
            const Sweet& sweet = board.at({x, y});
            char letter = static_cast<char>('a' + static_cast<int>(sweet.color));
            if (sweet.type == SweetsType::EMPTY) letter = '.';
            if (sweet.type == SweetsType::BARRIER) letter = '#';
            if (sweet.type == SweetsType::RAINBOWCANDY) letter = '*';
            rows[y] += letter;
        }
    }
    return rows;
}

int count(const SweetsBoard& board, char letter) {
    int found = 0;
    for (const std::string& row : rows(board))
        found += static_cast<int>(std::count(row.begin(), row.end(), letter));
    return found;
}

// Counts the changes that clear a cell, so a cell cleared twice would show up as one too many.
int cleared(const SweetsBoard& board) {
    return static_cast<int>(
        std::count_if(board.changes.begin(), board.changes.end(),
                      [](const Change& change) { return change.kind == Change::Kind::cleared; }));
}

TEST(SweetsBoard, LargeBoardsHaveBarriersAndMoreColours) {
    Random::seed(1);
    // 5 by 9 has more cells than 6 by 6 but fewer colours, so the number of cells doesn't decide.
    EXPECT_EQ(SweetsBoard(5, 9).colors(), 4);
    EXPECT_EQ(count(SweetsBoard(5, 5), '#'), 0);
    EXPECT_EQ(SweetsBoard(6, 6).colors(), 5);
    EXPECT_EQ(SweetsBoard(7, 7).colors(), 6);
    const SweetsBoard large(7, 7);
    EXPECT_EQ(rows(large)[0], ".......");
    for (int x = 0; x < 7; ++x) {
        int barriers = 0;
        for (int y = 0; y < 7; ++y) barriers += large.at({x, y}).type == SweetsType::BARRIER;
        // The comparison gives 1 for even columns and 0 for odd ones: columns 0, 2, 4 and 6 hold
        // one barrier each.
        EXPECT_EQ(barriers, x % 2 == 0) << x;
    }
}

TEST(SweetsBoard, SweetsFallDownAndPastBarriers) {
    SweetsBoard falls = board({"abcab", "#....", ".....", "....."});
    // Each call moves the sweets on by one step and tells whether anything moved. The limit of 20
    // keeps a board that doesn't come to rest from hanging the test.
    EXPECT_TRUE(falls.fill());
    // Column 0 is shut: its free cells are filled from the next column, once nothing more falls in there.
    for (int steps = 0; falls.fill(); ++steps) ASSERT_LT(steps, 20);
    EXPECT_EQ(count(falls, '.'), 0);
    EXPECT_EQ(count(falls, '#'), 1);

    SweetsBoard aside = board({"bca", "b#a", "b.a"});
    // The free cell (1, 2) lies under a barrier, so nothing can drop straight into it and a
    // neighbour has to slip in sideways.
    EXPECT_TRUE(aside.fill());
    EXPECT_EQ(aside.changes[0].from, (Cell{0, 1}));  // the lower right cell of the first that looks
    EXPECT_EQ(aside.changes[0].to, (Cell{1, 2}));
}

TEST(SweetsBoard, RunsAreStraightWithAtMostOneBranch) {
    const SweetsBoard three = board({"aaab", "bcda", "cdba"});
    EXPECT_THAT(three.match(three.at({1, 0}), {1, 0}), SizeIs(3));
    // Only two a's stand together in column 3, one short of a run.
    EXPECT_THAT(three.match(three.at({3, 1}), {3, 1}), IsEmpty());
    const SweetsBoard branch = board({"aaa", "abc", "acb"});
    // The row gives three and the column two more; the corner counts once. From (0, 2) the column
    // is the run and the row its branch, with the same five.
    EXPECT_THAT(branch.match(branch.at({0, 0}), {0, 0}), SizeIs(5));
    EXPECT_THAT(branch.match(branch.at({0, 2}), {0, 2}), SizeIs(5));
    const SweetsBoard short_branch = board({"aaa", "abc", "cbb"});
    // The column holds just one more a below the corner, too few for a branch, so only the row
    // counts.
    EXPECT_THAT(short_branch.match(short_branch.at({0, 0}), {0, 0}), SizeIs(3));
}

TEST(SweetsBoard, FiveLeaveARainbowAndBarriersBreak) {
    SweetsBoard five = board({"aaaaa", "bcbc#", "cbcb#"});
    EXPECT_TRUE(five.clear_matches());
    // Five a's and the barrier at (4, 1), which touches the cleared row. The barrier at (4, 2)
    // touches only the other barrier and stays.
    EXPECT_EQ(cleared(five), 6);
    EXPECT_EQ(count(five, '*'), 1);
    EXPECT_EQ(count(five, '#'), 1);  // a barrier does not take the next one with it
    EXPECT_NE(rows(five)[0][4], '*');
    SweetsBoard four = board({"aaaab", "bcbcb"});
    EXPECT_TRUE(four.clear_matches());
    // Four in a row leave no rainbow, and the holes stay open because nothing has been filled yet.
    EXPECT_EQ(rows(four), (std::vector<std::string>{"....b", "bcbcb"}));
    EXPECT_FALSE(four.clear_matches());
}

TEST(SweetsBoard, OnlySwapsThatDoSomethingAreAccepted) {
    SweetsBoard sweets = board({"aaba", "bcab", "c#bc"});
    // The exchange makes the top row "aaaa". The next swap would give "baba" over "acab" without a
    // run, and the last one would move a barrier.
    EXPECT_TRUE(sweets.accepts_swap({2, 0}, {2, 1}));
    EXPECT_FALSE(sweets.accepts_swap({0, 0}, {0, 1}));
    EXPECT_FALSE(sweets.accepts_swap({1, 1}, {1, 2}));
    sweets.swap({2, 0}, {2, 1});
    // swap also clears what it has brought together, so the top row is already empty here.
    EXPECT_EQ(rows(sweets), (std::vector<std::string>{"....", "bcbb", "c#bc"}));
}

TEST(SweetsBoard, ARainbowTakesTheColourThatItMeets) {
    SweetsBoard sweets = board({"*bab", "acdb", "b#ac"});
    ASSERT_TRUE(sweets.accepts_swap({0, 0}, {1, 0}));
    sweets.swap({0, 0}, {1, 0});
    // The rainbow meets a b, so all four b's go, wherever they lie. The one at (0, 2) stands
    // beside the barrier and breaks it, while the three a's stay.
    EXPECT_EQ(count(sweets, 'b'), 0);
    EXPECT_EQ(count(sweets, 'a'), 3);
    EXPECT_EQ(count(sweets, '#'), 0);

    SweetsBoard two = board({"**ab", "acdb", "b#ac"});
    two.swap({0, 0}, {1, 0});
    EXPECT_EQ(rows(two), std::vector<std::string>(3, "...."));
    // Two rainbows clear the whole board of 4 by 3 cells, barrier included.
    EXPECT_EQ(cleared(two), 12);  // none of them twice
}

TEST(SweetsBoard, AStuckBoardIsDealtAnew) {
    Random::seed(1);
    SweetsBoard stuck = board({"ababa", "cdcdc", "ab#ba", "cdcd#", "ababa"});
    // Without this the test could pass on a board that wasn't stuck to begin with.
    ASSERT_FALSE(stuck.has_swap());
    stuck.deal_anew();
    EXPECT_TRUE(stuck.has_swap());
    // The new deal must offer a move but hold no finished run, which would clear before the player
    // has done anything.
    EXPECT_FALSE(stuck.clear_matches());
    EXPECT_EQ(count(stuck, '#'), 2);
}

}  // namespace
}  // namespace vt::sweets
