#pragma once

#include "games/action/flying/course.h"

/// What lies over the flight itself.
namespace vt::flying {

/// The pad that steers, and the buttons for the brakes and for a pause. They come with Play.
void add_controls(Object& screen);
/// The tank; comes with the take-off.
void add_gauge(Object& screen, Gauge kind);
/// How many rings of how many; comes with the first one.
void add_ring_counter(Object& screen);

}  // namespace vt::flying
