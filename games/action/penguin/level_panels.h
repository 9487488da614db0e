#pragma once

namespace vt::penguin {

/// What lies over a level: its counters, the player's buttons, the lesson before the run, and the panels.
void build_level_panels();

}  // namespace vt::penguin
