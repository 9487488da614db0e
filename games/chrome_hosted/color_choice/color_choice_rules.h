// Odd colour out: all cells of a grid have one colour but for one, whose colour differs a little. It must be
// tapped before the time for the pick is over. A wrong tap and a late one cost what a right one brings.
#pragma once

#include "engine/draw/color.h"

namespace vt::color_choice {

constexpr int smallest_side = 3;  // of the grid, at level 0
constexpr float run_seconds = 180;
constexpr float strongest = 0.1f;  // by how much each part of the odd colour differs at most
// Less can't be seen through one glass: among 9 cells, and among 64.
constexpr float faintest = 0.05f;
constexpr float faintest_of_many = 0.085f;
constexpr float darkest = 0.3f;  // of red and green: what is darker is black behind its glass
/// So long after new colours a tap on the cell that was the odd one costs nothing: it was meant for that.
constexpr float forgiven_seconds = 0.3f;
/// After a miss the old colours stay so long, and the odd cell shows itself. The clock waits.
constexpr float confess_seconds = 1;

/// So many right picks in a row are a feast, after which the cells have another shape.
constexpr int feast_streak = 5;
constexpr float feast_seconds = 1;

/// Each minute of a run brings something of its own.
constexpr int mixed_stage = 2;
constexpr int stage_at(float seconds_left) {
    return seconds_left > 120 ? 0 : seconds_left > 60 ? 1 : mixed_stage;
}

constexpr int side_of(int level) {
    return level + smallest_side;
}
/// The points of a pick.
constexpr int worth_of(int level, int difficulty) {
    return side_of(level) * (difficulty + 1);
}
/// The seconds for a pick.
constexpr int timer_of(int difficulty) {
    return difficulty < 3 ? 4 - difficulty : 1;
}

/// The colours of a grid.
struct Deal {
    int odd = 0;  // the place of the cell that differs
    Color color;  // of all others
    Color odd_color;
};
Deal deal(int cells);

}  // namespace vt::color_choice
