#include "engine/platform/real_time.h"

#include <SDL.h>

#include <chrono>
#include <cmath>

#include "engine/engine.h"
#include "engine/platform/window_events.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

constexpr double paused_step = 0.05;  // how soon a paused system answers

}  // namespace

void run_in_real_time(Engine& engine, const std::function<void(double)>& frame,
                      const std::function<void()>& between_frames) {
    using Clock = std::chrono::steady_clock;
    auto before = Clock::now();
    while (!engine.quitting() && take_window_events(engine)) {
        between_frames();
        const auto now = Clock::now();
        const double passed = std::chrono::duration<double>(now - before).count();
        const double due = engine.paused() ? paused_step : 1.0 / Time::frame_rate();
        // The display's own beat is left alone; a game that asks for fewer frames, or a pause, waits here.
        if (passed < due * 0.9) {
            SDL_Delay(static_cast<Uint32>(std::ceil((due - passed) * 500)));
            continue;
        }
        before = now;
        if (!engine.paused()) frame(passed);
    }
}

}  // namespace vt
