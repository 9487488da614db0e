/*
 * Fills a board from a table of piece numbers, row by row, with the starting layout as the default
 * table.
 */
#include "games/board/chess/position.h"

namespace vt::chess {

Position::Position()
    : Position(Cells{{{2, 3, 6, 5, 1, 5, 6, 3, 2},
                      {0, 0, 0, 0, 0, 0, 0, 0, 0},
                      {0, 4, 0, 0, 0, 0, 0, 4, 0},
                      {7, 0, 7, 0, 7, 0, 7, 0, 7},
                      {0, 0, 0, 0, 0, 0, 0, 0, 0},
                      {0, 0, 0, 0, 0, 0, 0, 0, 0},
                      {14, 0, 14, 0, 14, 0, 14, 0, 14},
                      {0, 11, 0, 0, 0, 0, 0, 11, 0},
                      {0, 0, 0, 0, 0, 0, 0, 0, 0},
                      {9, 10, 13, 12, 8, 12, 13, 10, 9}}}) {}

Position::Position(const Cells& cells) {
    // Goes through put instead of copying the table, because put also records where each king
    // stands.
    for (int x = 0; x < rows; ++x)
        for (int y = 0; y < columns; ++y) put({x, y}, cells[x][y]);
}

}  // namespace vt::chess
