#pragma once

#include "engine/scene/object.h"

namespace vt::maglunt {

// What there is to look forward to on the way, beside coins and items.

/// An arch over the path that greets the craft, and says which score is reached there: that many packs, and
/// what the lasers add. Without a label it is the one at the start.
Object& make_gate();
/// The gates on a way have colours by turns.
void label_gate(Object& gate, int packs, int number);

/// The craft has just missed something that stood to its left, or to its right: side is 1 or -1.
void show_close_call(vec3 craft, float side);
/// Another scenery begins, and the craft gets faster.
void show_faster(int score);
/// So many coins were taken, each soon after the last.
void show_row_of_coins(int count);

}  // namespace vt::maglunt
