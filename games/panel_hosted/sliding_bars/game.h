// Slide one bar a turn into a gap: bars fall, full rows vanish, and a new row pushes all others up from
// below. The rules of a whole game. Each move gives back the steps that follow from it, in the order in which
// they are to be seen.
#pragma once

#include <deque>
#include <utility>
#include <variant>

#include "games/panel_hosted/sliding_bars/leveling.h"

namespace vt::sliding_bars {

struct Falls {
    std::vector<Fall> bars;
};
struct Cleared {
    Clearing bars;
    int combo;  // rows without a turn between them that cleared none, these too
    int points;
    int blast_points;
};
/// All rows rise; the first of two waiting ones comes onto the board, and a new one waits below.
struct Pushed {
    Row waiting;
};
using Step = std::variant<Falls, Cleared, Pushed>;
using Steps = std::vector<Step>;

/// A turn of the tutorial: the bar in that cell goes to that column.
struct Lesson {
    int x;
    int y;
    int column;
    const char* words;
};

class Game {
  public:
    /// A new game on an empty board; the steps bring its first rows.
    Steps begin();
    Steps begin_tutorial();

    /// Slides a bar, which ends a turn.
    Steps move(int bar, int column);
    /// Whether a bar can be picked up, and put down there.
    bool may_pick(const Bar& bar) const;
    bool may_drop(int column) const { return !lesson() || lesson()->column == column; }

    /// Takes up to five bars at random from the board, for a magnet.
    std::vector<int> lift();
    /// What follows when they are gone. That was no turn: no new row, and no end.
    Steps after_lift();
    /// Magnets that the combo has earned since the last question, in lots.
    std::vector<int> earned_magnets();

    const Board& board() const { return board_; }
    int score() const { return score_ + owed_; }
    int combo() const { return combo_; }
    bool warned() const { return !board_.row_empty(warning_row); }
    bool over() const { return !board_.row_empty(end_row); }
    /// The turn that the tutorial asks for; none outside it and after its end.
    const Lesson* lesson() const;
    bool in_tutorial() const { return tutorial_; }

  private:
    void reset();
    void push(Row row);
    void push_new() { push(leveling_.LineReturn(score_)); }
    void push_lessons(int rows);
    /// Falls and clearings until nothing more clears.
    void settle();
    /// New rows while the two lowest are empty.
    void refill();
    void time_passes();
    int worth(int cells) const { return combo_ > 1 ? cells * combo_ : cells; }
    Steps take_steps() { return std::exchange(steps_, {}); }

    Board board_;
    Barquell_Leveling leveling_;
    std::deque<Row> waiting_;
    Steps steps_;
    int score_ = 0;
    int owed_ = 0;  // points of a blast that are still being counted: a row that comes meanwhile knows
                    // nothing of them
    int combo_ = 0;
    std::size_t next_reward_ = 0;
    bool tutorial_ = false;
    std::size_t lessons_done_ = 0;
};

}  // namespace vt::sliding_bars
