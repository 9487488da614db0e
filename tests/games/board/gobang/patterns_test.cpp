/*
 * Checks the values given to a cell, by its run and by windows, then the choice of a cell that
 * rests on them, and last the tree search. row_of turns two short strings into a board for the
 * value tests; run_value and window_value are also passed to best_cell as its measure, while
 * GetList, CreateTree and AlphaBeta are checked step by step.
 */
#include "games/board/gobang/patterns.h"

#include <gmock/gmock.h>

#include "games/board/gobang/search.h"

namespace vt::gobang {
namespace {

using enum ChessType;

/// A board whose middle row reads like that around the cell (7, 7): "x" black, "o" white, "." free.
Grid row_of(const std::string& left, const std::string& right) {
    Grid grid;
    const auto put = [&](int i, char stone) {
        if (stone != '.') grid[{i, 7}] = stone == 'x' ? Black : White;
    };
    // left ends at cell 6 and right begins at cell 8: ".xx" fills 4, 5 and 6. Cell 7 stays free
    // for the stone that is being valued, so neither string may be longer than 7.
    for (int i = 0; i < static_cast<int>(left.size()); ++i)
        put(7 - static_cast<int>(left.size()) + i, left[static_cast<std::size_t>(i)]);
    for (int i = 0; i < static_cast<int>(right.size()); ++i) put(8 + i, right[static_cast<std::size_t>(i)]);
    return grid;
}

// The free cell counts as Black's: "xxx" and "xx" give 3 + 1 + 2 = 6, which is worth nothing,
// while three in a row fall from 1000 to 500 and to 0 as their ends are blocked.
TEST(GobangPatterns, ARunThroughACellHasItsValue) {
    const struct {
        const char *left, *right;
        float value;
    } cases[] = {
        {".xx", ".", 1000},
        {"oxx", ".", 500},
        {"oxx", "o", 0},
        {"oxxx", "xo", highest_value},
        {"", "xxx", 10000},
        {"x.", "x", 100},
        {"xxx", "xx", 0 /* six */},
    };
    for (const auto& [left, right, value] : cases)
        EXPECT_EQ(run_value(row_of(left, right), {7, 7}, {1, 0}, Black), value) << left << "|" << right;
}

// Unlike a run, a window may hold a gap: ".x." and "xx." make one stone, a gap and three stones,
// worth 15000. Six in a row have the highest value here.
TEST(GobangPatterns, AWindowTakesTheBestPatternThatItHolds) {
    const struct {
        const char *left, *right;
        float value;
    } cases[] = {
        {".x.", "xx.", 15000},        {".xx", "x.", 1000000}, {"oxx", "x.", 15000},
        {"oxx", "..", 1000},          {"o..", "xxo", 0},      {"", "", 0},
        {"xxx", "xx", highest_value},
    };
    for (const auto& [left, right, value] : cases)
        EXPECT_EQ(window_value(row_of(left, right), {7, 7}, {1, 0}, Black), value) << left << "|" << right;
}

TEST(GobangPatterns, AllLevelsCompleteAFourAndStopOne) {
    for (const ChessType four : {Black, White}) {
        Grid grid;
        for (int i = 3; i <= 6; ++i) grid[{i, 5}] = four;
        // With one end blocked, (7, 5) is the only cell that makes five.
        grid[{2, 5}] = four == Black ? White : Black;
        const Cell end{7, 5};
        EXPECT_EQ(best_cell(grid, run_value), end);
        EXPECT_EQ(best_cell(grid, window_value), end);
        EXPECT_EQ(searched_cell(grid, Black), end);
    }
}

TEST(GobangPatterns, OfEqualCellsTheLastIsChosenAndAFullBoardHasNoCandidate) {
    Grid grid;
    EXPECT_EQ(best_cell(grid, run_value), (Cell{14, 14}));
    // Fills the board so that no line has more than two equal stones together.
    for (int i = 0; i < board_cells; ++i)
        for (int j = 0; j < board_cells; ++j) grid[{i, j}] = (i + j / 2) % 2 ? Black : White;
    EXPECT_TRUE(GetList(grid, Black, 1).empty());
}

TEST(GobangPatterns, TheSearchKeepsFourGoodCellsAndWeighsWhatFollows) {
    Grid grid;
    grid[{7, 7}] = Black;
    grid[{8, 8}] = White;
    std::vector<GobangMiniMaxNode> list = GetList(grid, White, 1);
    ASSERT_EQ(list.size(), 4u);
    CreateTree(list[0], grid, 3, 0);
    ASSERT_EQ(list[0].child.size(), 4u);
    EXPECT_GE(list[0].child[0].value, 0);
    EXPECT_LE(list[0].child[0].child[0].value, 0);
    EXPECT_EQ(list[0].child[0].child[0].chess, White) << "all imagined stones have one colour";
    EXPECT_TRUE(list[0].child[0].child[0].child[0].child.empty());

    const auto leaf = [](float value) { return GobangMiniMaxNode{Black, {}, {}, value}; };
    const GobangMiniMaxNode tree{
        Black, {}, {{Black, {}, {leaf(3), leaf(9)}, 0}, {Black, {}, {leaf(5)}, 0}}, 0};
    EXPECT_EQ(AlphaBeta(tree, 2, 0, -highest_value, highest_value), 5);
    // A node without children gives its own value, not cut to the window from -1 to 1.
    EXPECT_EQ(AlphaBeta(leaf(highest_value), 3, 0, -1, 1), highest_value);
}

}  // namespace
}  // namespace vt::gobang
