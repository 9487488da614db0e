#include "games/board/gobang/gobang_patterns.h"

#include <gmock/gmock.h>

#include <functional>
#include <random>

#include "games/board/gobang/gobang_search.h"
#include "games/board/gobang/gobang_threats.h"

namespace vt::gobang {
namespace {

using enum ChessType;

/// A board whose middle row reads like that around the cell (7, 7): "x" black, "o" white, "." free.
Grid row_of(const std::string& left, const std::string& right) {
    Grid grid;
    const auto put = [&](int i, char stone) {
        if (stone != '.') grid[{i, 7}] = stone == 'x' ? Black : White;
    };
    for (int i = 0; i < static_cast<int>(left.size()); ++i)
        put(7 - static_cast<int>(left.size()) + i, left[static_cast<std::size_t>(i)]);
    for (int i = 0; i < static_cast<int>(right.size()); ++i) put(8 + i, right[static_cast<std::size_t>(i)]);
    return grid;
}

Cell searched_cell(const Grid& grid, ChessType colour) {
    GobangSearch search(grid, colour);
    while (!search.think()) {
    }
    return search.best();
}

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
        grid[{2, 5}] = four == Black ? White : Black;
        const Cell end{7, 5};
        EXPECT_EQ(best_cell(grid, run_value), end);
        EXPECT_EQ(best_cell(grid, window_value), end);
        EXPECT_EQ(searched_cell(grid, Black), end);
    }
}

TEST(GobangPatterns, OfEqualCellsTheLastIsChosenAndAFullBoardHasNone) {
    Grid grid;
    EXPECT_EQ(best_cell(grid, run_value), (Cell{14, 14}));
    for (int i = 0; i < board_cells; ++i)
        for (int j = 0; j < board_cells; ++j) grid[{i, j}] = (i + j / 2) % 2 ? Black : White;
    EXPECT_FALSE(on_board(searched_cell(grid, Black)));
    EXPECT_TRUE(GetList(grid, Black, 1).empty());
}

TEST(GobangPatterns, ARowOfFoursThatEndsInFiveIsSeen) {
    // Two threes cross at (7, 7), each closed at one end: the first four has an answer, the second makes two.
    Grid grid;
    for (int i = 4; i <= 6; ++i) grid[{i, 7}] = grid[{7, i}] = Black;
    grid[{3, 7}] = grid[{7, 3}] = White;
    const std::vector<Cell> win = win_by_fours(grid, Black);
    ASSERT_FALSE(win.empty());
    EXPECT_FALSE(forced_win(grid, White));
    EXPECT_EQ(searched_cell(grid, Black), win.front());
    grid[searched_cell(grid, White)] = White;
    EXPECT_TRUE(win_by_fours(grid, Black).empty()) << "it was stopped in time";
}

/// Sees no further than the next stone, and not all of it: lengthens rows and stops others.
Cell shallow_choice(const Grid& grid, ChessType own, std::mt19937& random) {
    std::uniform_real_distribution<double> care(0.8, 1);
    Cell best;
    double highest = -1;
    for (const Cell cell : Cells{board_cells, board_cells}) {
        if (!grid.free(cell)) continue;
        double value = 1;
        for (const Cell step : {Cell{1, 0}, Cell{0, 1}, Cell{1, 1}, Cell{1, -1}})
            for (const ChessType colour : {Black, White})
                value += (colour == own ? 1.5 : 1) * std::min(run_value(grid, cell, step, colour), 1e6f);
        value *= care(random);
        if (value > highest) best = cell, highest = value;
    }
    return best;
}

using Choice = std::function<Cell(const Grid&)>;

/// 1 when the computer wins as White, 0 when it loses, a half when the board fills.
double play(const Choice& level, unsigned seed) {
    std::mt19937 random(seed);
    Grid grid;
    for (int i = 0; i < board_cells * board_cells; ++i) {
        const ChessType turn = i % 2 == 0 ? Black : White;
        const Cell cell = i == 0          ? Cell{7 + static_cast<int>(seed % 3), 7}
                          : turn == Black ? shallow_choice(grid, Black, random)
                                          : level(grid);
        const auto five = [&](Cell step) { return window_value(grid, cell, step, turn) == highest_value; };
        if (five({1, 0}) || five({0, 1}) || five({1, 1}) || five({1, -1})) return turn == White;
        grid[cell] = turn;
    }
    return 0.5;
}

TEST(GobangPatterns, EachLevelIsStrongerThanTheOneBefore) {
    const Choice levels[] = {
        [](const Grid& grid) { return best_cell(grid, run_value); },
        [](const Grid& grid) { return best_cell(grid, window_value); },
        [](const Grid& grid) { return searched_cell(grid, White); },
    };
    constexpr int games = 24;
    double before = 0;
    for (const Choice& level : levels) {
        double won = 0;
        for (unsigned seed = 0; seed < games; ++seed) won += play(level, seed);
        EXPECT_GT(won, before + 2);
        before = won;
    }
    EXPECT_GT(before, games * 0.7);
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

    const auto leaf = [](double value) { return GobangMiniMaxNode{Black, {}, {}, value}; };
    const GobangMiniMaxNode tree{
        Black, {}, {{Black, {}, {leaf(3), leaf(9)}, 0}, {Black, {}, {leaf(5)}, 0}}, 0};
    EXPECT_EQ(AlphaBeta(tree, 2, 0, -highest_value, highest_value), 5);
    EXPECT_EQ(AlphaBeta(leaf(five_value), 3, 0, -1, 1), five_value);
}

}  // namespace
}  // namespace vt::gobang
