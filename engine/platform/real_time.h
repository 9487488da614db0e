#pragma once

#include <functional>

namespace vt {

class Engine;

/// Runs the engine as time passes, with what happens to its window, until the user closes that or the engine
/// quits. `frame` runs one frame that takes so many seconds; `between_frames` has its turn in a pause too.
void run_in_real_time(
    Engine& engine, const std::function<void(double seconds)>& frame,
    const std::function<void()>& between_frames = [] {});

}  // namespace vt
