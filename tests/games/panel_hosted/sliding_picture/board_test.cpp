/*
 * Checks which orders of the tiles count as solvable and which tiles may slide. An order lists for
 * each tile the cell it lies in, with the blank as the last tile, so a long walk of legal slides
 * can be handed to the solvability check after each step.
 */
#include "games/panel_hosted/sliding_picture/board.h"

#include <gtest/gtest.h>

#include <utility>

namespace vt::sliding_picture {
namespace {

TEST(SlidingPictureBoard, OffersOnlyOrdersThatCanBeSolvedAndNoneWithATileAtHome) {
    Board board;
    Board::Order order;
    for (int i = 0; i < cell_count; ++i) order[i] = i;
    EXPECT_TRUE(Board::IsSolvable(order));
    // One exchange with the blank at home flips the parity, which slides can't make good.
    std::swap(order[13], order[14]);
    EXPECT_FALSE(Board::IsSolvable(order));

    // Sliding keeps an order solvable, so whatever can be slid back from the solved board must pass, and
    // nothing else.
    for (int step = 0; step < 2000; ++step) {
        for (int tile = 0; tile < blank; ++tile)
            if (board.can_slide(tile) && (step * 7 + tile) % 3 == 0) {
                board.slide(tile);
                break;
            }
        for (int tile = 0; tile < cell_count; ++tile) order[tile] = board.cell_of(tile);
        ASSERT_TRUE(Board::IsSolvable(order)) << step;
    }
    for (int i = 0; i < 200; ++i) {
        Board fresh;
        fresh.shuffle();
        // The blank is included, so it has to leave its corner too.
        for (int tile = 0; tile < cell_count; ++tile) ASSERT_NE(fresh.cell_of(tile), tile);
    }
}

TEST(SlidingPictureBoard, ATileSlidesOnlyIntoTheBlank) {
    Board board;
    EXPECT_TRUE(board.can_slide(14));
    EXPECT_TRUE(board.can_slide(11));
    EXPECT_FALSE(board.can_slide(10));
    EXPECT_FALSE(board.can_slide(blank));
    // Tile 10 touches the blank at 15 only diagonally; the call must change nothing.
    board.slide(10);
    EXPECT_TRUE(board.solved());
    board.slide(11);
    EXPECT_EQ(board.cell_of(11), 15);
    EXPECT_EQ(board.tile_in(11), blank);
    board.slide(11);
    EXPECT_TRUE(board.solved());
}

}  // namespace
}  // namespace vt::sliding_picture
