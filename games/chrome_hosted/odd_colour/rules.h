// Odd colour out: all cells of a grid have one colour but for one, whose colour differs a little. It must be
// tapped before the time for the pick is over. A wrong tap and a late one cost what a right one brings.
#pragma once

#include "engine/draw/color.h"

namespace vt::odd_colour {

constexpr int smallest_side = 3;  // of the grid, at level 0
constexpr float run_seconds = 180;
constexpr float strongest = 0.1f;  // by how much each part of the odd colour differs at most

constexpr int side_of(int level) {
    return level + smallest_side;
}
/// The points of a pick.
constexpr int worth_of(int level, int difficulty) {
    return side_of(level) * (difficulty + 1);
}
/// The seconds for a pick: never none.
constexpr int timer_of(int difficulty) {
    return difficulty < 3 ? 4 - difficulty : 1;
}

/// Whether a screen, which knows 256 steps of red, green and blue, shows both as the same.
bool look_alike(const Color& one, const Color& other);

/// The colours of a grid.
struct Deal {
    int odd = 0;  // the place of the cell that differs
    Color color;  // of all others
    Color odd_color;
};
Deal deal(int cells);

}  // namespace vt::odd_colour
