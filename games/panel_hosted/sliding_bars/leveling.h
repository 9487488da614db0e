#pragma once

#include <vector>

#include "games/panel_hosted/sliding_bars/board.h"

namespace vt::sliding_bars {

/// The bars of one row, from left to right.
using Row = std::vector<Bar>;

/// Makes the rows that rise from below.
class Barquell_Leveling {
  public:
    /// A new row for a score: with it grow the bars, and bombs and stones become more frequent.
    Row LineReturn(int score);
    static int level_of(int score);
    /// Fills a row from its left or from its right side. One to three cells stay empty; from the right, now
    /// and then, one more.
    Row MakeLine_Left(int level);
    Row MakeLine_Right(int level);

    /// Puts the tutorial's rows in order; each is taken once.
    void MakeTutorialBlock();
    Row TutorialLineReturn();

  private:
    Bar draw(int level, int room);

    int next_number_ = 1;
    std::size_t tutorial_row_ = 0;
};

}  // namespace vt::sliding_bars
