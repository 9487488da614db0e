#pragma once

#include <functional>

namespace vt {

class Engine;

/// Runs the engine as time passes, with what happens to its window, until the user closes that or the engine
/// quits. `frame` runs one frame that takes so many seconds; `between_frames` has its turn in a pause too.
/// `wait` lets so many seconds pass, or fewer when there is something to do between frames.
void run_in_real_time(Engine& engine, const std::function<void(double seconds)>& frame,
                      const std::function<void()>& between_frames,
                      const std::function<void(double seconds)>& wait);

/// How many seconds a frame lasts for a game that asks for so many a second, on a display that refreshes so
/// often (0: unknown). Always whole refreshes, else the pattern would jerk; between two rates it is the
/// faster one.
double frame_time(int frame_rate, int refresh_rate);

}  // namespace vt
