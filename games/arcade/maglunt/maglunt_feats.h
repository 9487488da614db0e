#pragma once

#include "engine/scene/object.h"

namespace vt::maglunt {

// What there is to look forward to on the way, beside coins and items.

/// An arch over the path that says how far the craft has come, and greets it.
Object& make_gate();
void label_gate(Object& gate, int metres);

/// The craft has just missed something that stood to its left, or to its right: side is 1 or -1.
void show_close_call(vec3 craft, float side);
/// The best score so far is passed in flight.
void show_record_passed();

}  // namespace vt::maglunt
