#pragma once

namespace vt {

class Program;

/// Lets three random fingers tap, hold and drag for so many frames: one time in two they begin on something
/// that takes presses. At the end all are lifted.
void play_at_random(Program& program, int frames);

}  // namespace vt
