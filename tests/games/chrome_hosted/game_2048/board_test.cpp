/*
 * Sets up boards from tables of levels, moves them and compares the tiles, score and state that
 * result. board_of and levels_of turn a table into a Board and back in one cell order, and
 * tiles_on counts through levels_of. Level 0 is the tile 2 and each level doubles it. The place of
 * a new tile isn't known beforehand, so the tests count tiles or look at cells that a tile already
 * holds.
 */
#include "games/chrome_hosted/game_2048/board.h"

#include <gtest/gtest.h>

namespace vt::game_2048 {
namespace {

using Levels = std::array<std::array<int, 4>, 4>;  // row by row; -1 is empty

Board board_of(const Levels& levels) {
    Board board;
    // Index 6 is row 1, column 2, so this holds only while cells.cell numbers the cells row by
    // row.
    for (std::size_t i = 0; i < cells.count(); ++i)
        if (const int level = levels[i / 4][i % 4]; level >= 0) board.put(cells.cell(i), level);
    return board;
}

Levels levels_of(const Board& board) {
    Levels levels;
    for (std::size_t i = 0; i < cells.count(); ++i) {
        const auto& tile = board.at(cells.cell(i));
        levels[i / 4][i % 4] = tile ? tile->level : -1;
    }
    return levels;
}

int tiles_on(const Board& board) {
    int count = 0;
    for (const auto& row : levels_of(board))
        for (const int level : row) count += level >= 0;
    return count;
}

constexpr std::array<int, 4> none{-1, -1, -1, -1};

TEST(Game2048, AMergedTileMergesAgainInTheSameMove) {
    Board board = board_of({{{0, 0, 1, -1}, none, none, none}});
    board.move(Way::left);
    EXPECT_EQ(board.at({0, 0})->level, 2);
    // 2 and 2 make 4, then 4 and 4 make 8: the score is 4 + 8, and the merged tile and the new one
    // are left.
    EXPECT_EQ(board.score(), 12);
    EXPECT_EQ(tiles_on(board), 2);
}

TEST(Game2048, TilesSlideToEachEdgeAndMergeWithTheFirstTheyMeet) {
    struct Case {
        Way way;
        Cell grown, other;
    };
    // A column of 2, nothing, 2, 8, turned so that the 2s lie at the edge it moves to.
    for (const auto& [way, grown, other] :
         {Case{Way::up, {0, 0}, {0, 1}}, Case{Way::down, {0, 3}, {0, 2}}, Case{Way::left, {0, 0}, {1, 0}},
          Case{Way::right, {3, 0}, {2, 0}}}) {
        Board board;
        const Cell edge = grown;
        // Points away from the edge: for Way::down it is {0, -1}, so the tiles lie in rows 3, 1
        // and 0.
        const Cell inward = Cell{} - step(way);
        const auto along = [&](int k) { return Cell{edge.x + inward.x * k, edge.y + inward.y * k}; };
        board.put(along(0), 0);
        board.put(along(2), 0);
        board.put(along(3), 2);
        board.move(way);
        EXPECT_EQ(board.at(grown)->level, 1);
        EXPECT_EQ(board.at(other)->level, 2);
    }
}

TEST(Game2048, ASwipeThatMovesNothingStillBringsATile) {
    Board board = board_of({{{0, -1, -1, -1}, none, none, none}});
    board.move(Way::left);
    EXPECT_EQ(tiles_on(board), 2);
}

TEST(Game2048, TheFirstSwipeAfterAFullBoardBringsNoTile) {
    // No two neighbours are equal. The gap has level 3 to its left and 5 above, so a new tile that
    // is neither leaves no merge.
    const Levels one_gap{{{4, 5, 6, 7}, {3, 4, 5, 6}, {2, 3, 4, 5}, {0, 2, 3, -1}}};
    Board board = board_of(one_gap);
    board.move(Way::up);  // nothing moves; the new tile fills the board
    ASSERT_EQ(tiles_on(board), 16);
    ASSERT_EQ(board.state(), Board::State::lost);

    // Now the pair of 1s in the last row can still merge when the board is full, so the game goes
    // on.
    board = board_of({{{4, 5, 6, 7}, {3, 4, 5, 6}, {2, 3, 4, 5}, {1, 1, 3, -1}}});
    board.move(Way::up);
    ASSERT_EQ(tiles_on(board), 16);
    ASSERT_EQ(board.state(), Board::State::playing);
    board.move(Way::left);
    EXPECT_EQ(tiles_on(board), 15);
    board.move(Way::left);
    EXPECT_EQ(tiles_on(board), 16);
}

TEST(Game2048, WinsAt4096AndMovesNothingMore) {
    Board board = board_of({{{9, 9, -1, -1}, {10, 10, -1, -1}, {0, 0, -1, -1}, none}});
    const auto changes = board.move(Way::left);
    EXPECT_EQ(board.state(), Board::State::won);
    EXPECT_EQ(board.score(), 2048 + 4096);
    // The two merges, with no added tile: the win ends the move before the pair in the third row
    // is reached.
    EXPECT_EQ(changes.size(), 2u);
    EXPECT_EQ(board.at({1, 2})->level, 0);
    EXPECT_TRUE(board.move(Way::left).empty());
}

}  // namespace
}  // namespace vt::game_2048
