/*
 * Checks which tiles the board lets a player link and what a fresh deal looks like. Small boards
 * are written as rows of letters, and link answers with the cells where the way starts, bends and
 * ends, or with nothing.
 */
#include "games/chrome_hosted/tile_linking/board.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

namespace vt::tile_linking {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Letters are pictures, dots are empty; the ring around them comes by itself.
Board board_of(const std::vector<std::string>& rows) {
    // The board comes dealt; every inner cell is then overwritten.
    Board board(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()), 1);
    for (int y = 0; y < static_cast<int>(rows.size()); ++y)
        for (int x = 0; x < static_cast<int>(rows[0].size()); ++x) {
            const char letter = rows[y][x];
            // The ring takes row and column 0, so the first letter lands on {1, 1}.
            board.put({x + 1, y + 1}, letter == '.' ? empty : letter);
        }
    return board;
}

TEST(LainLianKanBoard, LinksWithAtMostTwoCorners) {
    const Board neighbours = board_of({"aab"});
    EXPECT_THAT(neighbours.link({1, 1}, {2, 1}), ElementsAre(Cell{1, 1}, Cell{2, 1}));
    EXPECT_THAT(neighbours.link({2, 1}, {3, 1}), IsEmpty()) << "different pictures";
    EXPECT_THAT(neighbours.link({2, 1}, {2, 1}), IsEmpty()) << "the same tile";

    const Board one_corner = board_of({"a.", "ba"});
    EXPECT_THAT(one_corner.link({1, 1}, {2, 2}), ElementsAre(Cell{1, 1}, Cell{2, 1}, Cell{2, 2}));

    const Board around = board_of({"aba", "bbb"});
    EXPECT_THAT(around.link({1, 1}, {3, 1}), ElementsAre(Cell{1, 1}, Cell{1, 0}, Cell{3, 0}, Cell{3, 1}))
        << "over the empty ring";

    // Both cells where a single corner could lie, {3, 2} and {2, 3}, hold tiles.
    const Board three_corners = board_of({"xxxx", "xaxx", "xxax", "xxxx"});
    EXPECT_THAT(three_corners.link({2, 2}, {3, 3}), IsEmpty());
}

TEST(LainLianKanBoard, DealsPairsAndFindsWhatCanBeLinked) {
    const Board board(12, 8, 24);
    std::map<int, int> count;
    for (std::size_t i = 0; i < board.cells().count(); ++i) ++count[board.at(board.cells().cell(i))];
    // With its ring the board is 14 by 10; the 44 ring cells are empty and all 96 inner ones are
    // filled.
    EXPECT_EQ(count[empty], 2 * (14 + 10) - 4);
    for (const auto& [picture, tiles] : count) EXPECT_EQ(tiles % 2, 0) << picture;

    // Around the ring each pair would need three corners.
    EXPECT_THAT(board_of({"ab", "ba"}).find_link(), IsEmpty());
    EXPECT_THAT(board_of({"ab", "ab"}).find_link(), ElementsAre(Cell{1, 1}, Cell{1, 2}));
}

}  // namespace
}  // namespace vt::tile_linking
