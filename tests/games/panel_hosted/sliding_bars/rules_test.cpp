/*
 * Checks the rules without a window, from single boards up to whole games. The board tests lay out
 * bars by hand and compare what sliding, falling, rising and clearing report with what is left on
 * the board. The row tests draw thousands of new rows at all levels in use and check their limits.
 * The game tests then play the tutorial, random games and magnets, and add up the steps that a
 * move returns to compare them with the game's own score and combo. Random numbers come from one
 * shared source, so the tests that draw rows or play freely seed it first.
 */
#include <gtest/gtest.h>

#include "engine/scene/random.h"
#include "games/panel_hosted/sliding_bars/game.h"

namespace vt::sliding_bars {
namespace {

constexpr Kind plain = Kind::plain, bomb = Kind::bomb, stone = Kind::stone;

/// Bars in the order in which they are given, numbered from 0.
Board board_of(const std::vector<Bar>& bars) {
    Board board;
    int number = 0;
    for (Bar bar : bars) {
        bar.number = number++;
        board.put(bar);
    }
    return board;
}

TEST(BarquellBoard, ABarSlidesOverTheGapAroundIt) {
    // Row 0 looks like "00.1..22", where digits are bar numbers and dots are free. Bar 1 can reach
    // columns 2 to 5, and bar 2 has its left end between 4 and 6. Bar 3 lies over the gaps one row
    // higher and must not narrow them.
    const Board board = board_of(
        {{.x = 0, .width = 2}, {.x = 3, .width = 1}, {.x = 6, .width = 2}, {.x = 2, .y = 1, .width = 4}});
    const auto reach = [&](int number) {
        const Stretch free = board.stretch(*board.find(number));
        return std::pair(free.min, free.max);
    };
    EXPECT_EQ(reach(0), std::pair(0, 1));
    EXPECT_EQ(reach(1), std::pair(2, 5));
    EXPECT_EQ(reach(2), std::pair(4, 6));
    EXPECT_EQ(reach(3), std::pair(0, 4)) << "alone in its row";
}

TEST(BarquellBoard, BarsFallUntilAnyOfTheirCellsLiesOnSomething) {
    // Bar 1 covers columns 1 to 3 and is caught by bar 0 in column 1 alone, so it stops at row 1.
    // Bar 2 lands on it in column 3, which works out only if bar 1 has its final place by then.
    // Bar 3 has nothing below and reaches row 0. Bar 0 doesn't move and is not among the falls.
    Board board = board_of({{.x = 0, .y = 0, .width = 2},
                            {.x = 1, .y = 4, .width = 3},
                            {.x = 3, .y = 6, .width = 1},
                            {.x = 4, .y = 6, .width = 4}});
    const std::vector<Fall> falls = board.settle();
    ASSERT_EQ(falls.size(), 3u);
    EXPECT_EQ(board.find(1)->y, 1);
    EXPECT_EQ(board.find(2)->y, 2);
    EXPECT_EQ(board.find(3)->y, 0);
    EXPECT_TRUE(board.settle().empty());
}

TEST(BarquellBoard, WhatLeavesTheTopIsGone) {
    // One bar in the top row and one just below: a single rise pushes the first out and brings the
    // second to the top.
    Board board = board_of({{.y = gridHeight - 1}, {.y = gridHeight - 2}});
    board.rise();
    EXPECT_EQ(board.bars().size(), 1u);
}

TEST(BarquellBoard, AStoneCracksAtItsFirstClearingAndBreaksAtTheNext) {
    Board board = board_of({{.x = 0, .width = 4}, {.x = 4, .width = 4, .kind = stone}});
    Clearing clearing = board.clear_full_rows();
    EXPECT_EQ(clearing.broken, std::vector{0});
    EXPECT_EQ(clearing.hit, std::vector{1});
    EXPECT_EQ(clearing.cells, 4);
    // The cracked stone still covers columns 4 to 7, but the other half is gone, so there is no
    // full row until bar 2 is put in.
    EXPECT_EQ(board.clear_full_rows().rows, 0);
    board.put({.number = 2, .x = 0, .width = 4});
    clearing = board.clear_full_rows();
    // Four cells of the new bar and four of the stone: a stone's cells count when it breaks, not
    // when it cracks.
    EXPECT_EQ(clearing.cells, 8);
    EXPECT_TRUE(board.bars().empty());
}

TEST(BarquellBoard, BombsTakeAlongWhatTheyTouchAndSetOffOthers) {
    // The full row's bomb reaches up only; the bomb above it reaches all around.
    Board board = board_of({{.x = 0, .width = 5},
                            {.x = 5, .width = 3, .kind = bomb},
                            {.x = 6, .y = 1, .width = 1, .kind = bomb},
                            {.x = 4, .y = 1, .width = 2},
                            {.x = 7, .y = 1, .width = 1, .kind = stone},
                            {.x = 6, .y = 2, .width = 2},
                            {.x = 0, .y = 1, .width = 2}});
    // Bar 0 goes with the full row for 5 cells. Bomb 1 touches bar 3, bomb 2 and stone 4 above it;
    // bomb 2 then takes bar 5. The blast's 4 cells are the two each of bars 3 and 5. The stone
    // lies beside both bombs yet is listed once and only cracks, and bar 6 is out of reach.
    const Clearing clearing = board.clear_full_rows();
    EXPECT_EQ(clearing.broken, std::vector{0});
    EXPECT_EQ(clearing.cells, 5);
    EXPECT_EQ(clearing.blast.bombs.size(), 2u);
    EXPECT_EQ(clearing.blast.hit, std::vector{4});
    EXPECT_EQ(clearing.blast.cells, 4) << "bombs count nothing";
    ASSERT_EQ(board.bars().size(), 2u);
    EXPECT_TRUE(board.find(4) && board.find(6));
}

TEST(BarquellRows, KeepTheirGapsAndGrowWithTheScore) {
    struct Case {
        int score, level;
    };
    // The upper bound belongs to the lower level: 400 is still level 0, and 401 is level 1.
    for (const Case each : {Case{0, 0}, {400, 0}, {401, 1}, {1500, 1}, {30000, 9}, {30001, 10}})
        EXPECT_EQ(Barquell_Leveling::level_of(each.score), each.level) << each.score;

    Random::seed(5);
    Barquell_Leveling leveling;
    for (int i = 0; i < 4000; ++i) {
        // 11 is odd and the side alternates, so every level from 0 to 10 is drawn for both sides
        // within 22 rounds.
        const int level = i % 11;
        const bool left = i % 2;
        int covered = 0, next = 0;
        for (const Bar& bar : left ? leveling.MakeLine_Left(level) : leveling.MakeLine_Right(level)) {
            // Bars must come from left to right without overlapping, or the sum of their widths
            // would say nothing about the gaps.
            ASSERT_GE(bar.x, next);
            next = bar.x + bar.width;
            covered += bar.width;
            ASSERT_TRUE(level > 0 || (bar.width < 4 && bar.kind == plain));
        }
        ASSERT_LE(next, gridWidth);
        // At least one cell stays free, so a new row isn't full by itself. A left row has at most
        // three free cells, a right row at most four.
        ASSERT_LE(covered, gridWidth - 1);
        ASSERT_GE(covered, gridWidth - (left ? 3 : 4));
    }
}

// One move can hold several clearings, since bars that fall afterwards may fill further rows; this
// adds them all up.
int rows_cleared(const Steps& steps) {
    int rows = 0;
    for (const Step& step : steps)
        if (const Cleared* cleared = std::get_if<Cleared>(&step)) rows += cleared->bars.rows;
    return rows;
}

TEST(BarquellGame, TheTutorialTakesItsFourMovesOnlyAndLeavesNothing) {
    Game game;
    game.begin_tutorial();
    for (const int expected : {1, 1, 2, 6}) {
        const Lesson lesson = *game.lesson();
        const Bar* lit = game.board().at(lesson.x, lesson.y);
        ASSERT_TRUE(lit);
        // Compares addresses, so lit has to point into the same board that is walked here. It is
        // used for the last time as an argument of the move below, which changes that board.
        for (const Bar& bar : game.board().bars()) EXPECT_EQ(game.may_pick(bar), &bar == lit);
        EXPECT_TRUE(game.may_drop(lesson.column));
        EXPECT_FALSE(game.may_drop(lesson.column + 1));
        const Stretch free = game.board().stretch(*lit);
        EXPECT_TRUE(free.min <= lesson.column && lesson.column <= free.max);
        EXPECT_EQ(rows_cleared(game.move(lit->number, lesson.column)), expected);
        EXPECT_TRUE(game.earned_magnets().empty());
    }
    EXPECT_FALSE(game.lesson());
    EXPECT_TRUE(game.board().bars().empty());
}

struct Played {
    int turns = 0;
    int score = 0;
};

/// Slides any bar anywhere until it is over.
Played play_at_random() {
    Game game;
    game.begin();
    Played played;
    while (!game.over()) {
        std::vector<std::pair<int, int>> moves;
        // Lists each pair of a bar and a reachable column except its present one, so a bar with
        // more room is picked more often.
        for (const Bar& bar : game.board().bars()) {
            const Stretch free = game.board().stretch(bar);
            for (int column = free.min; column <= free.max; ++column)
                if (column != bar.x) moves.emplace_back(bar.number, column);
        }
        const auto [bar, column] = Random::pick(moves);
        int points = game.score();
        const int combo = game.combo();
        const Steps steps = game.move(bar, column);
        for (const Step& step : steps)
            if (const Cleared* cleared = std::get_if<Cleared>(&step))
                points += cleared->points + cleared->blast_points;
        EXPECT_EQ(game.score(), points);
        // The combo grows by rows, not by moves: at 2, a move that clears three rows makes it 5,
        // and a move that clears none sets it back to 0.
        EXPECT_EQ(game.combo(), rows_cleared(steps) ? combo + rows_cleared(steps) : 0);
        EXPECT_FALSE(game.board().row_empty(1));
        ++played.turns;
    }
    played.score = game.score();
    return played;
}

TEST(BarquellGame, RandomMovesLoseSoon) {
    Random::seed(1);
    constexpr int games = 300;
    Played all;
    for (int i = 0; i < games; ++i) {
        const Played one = play_at_random();
        all.turns += one.turns;
        all.score += one.score;
    }
    // Both means are whole-number divisions over 300 games. The wide margins leave room for small
    // changes in the random draws but catch a shift in difficulty.
    EXPECT_NEAR(all.turns / games, 27, 4);
    EXPECT_NEAR(all.score / games, 280, 70);
}

TEST(BarquellGame, AMagnetLiftsFiveBarsAndTwoRowsStayAtLeast) {
    Random::seed(2);
    Game game;
    game.begin();
    for (int i = 0; i < 10; ++i) {
        const std::size_t before = game.board().bars().size();
        const std::vector<int> lifted = game.lift();
        // A board with fewer than five bars gives up all of them. New rows come only with
        // after_lift, so the count before it shows the bare loss.
        EXPECT_EQ(lifted.size(), std::min<std::size_t>(before, 5));
        EXPECT_EQ(game.board().bars().size(), before - lifted.size());
        game.after_lift();
        EXPECT_FALSE(game.board().row_empty(1));
    }
}

}  // namespace
}  // namespace vt::sliding_bars
