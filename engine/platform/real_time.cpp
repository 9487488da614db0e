#include "engine/platform/real_time.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <utility>

#include "engine/engine.h"
#include "engine/platform/window_events.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

constexpr double paused_step = 0.05;  // how soon a paused system answers
constexpr double in_time = 0.0005;  // a frame may begin so early: the display itself holds it until its beat

double clock_seconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

}  // namespace

void run_in_real_time(Engine& engine, const std::function<void(double)>& frame,
                      const std::function<void()>& between_frames) {
    double before = clock_seconds();
    double due = before;  // when the next frame begins
    while (!engine.quitting() && take_window_events(engine)) {
        between_frames();
        const double now = clock_seconds();
        const double step = engine.paused() ? paused_step : 1.0 / Time::frame_rate();
        if (due - now > in_time) {
            SDL_Delay(static_cast<Uint32>(std::ceil((due - now) * 500)));
            continue;
        }
        // A late frame does not put off the next one, so that displays of any beat show as many frames as the
        // game asks for; but what was missed is not made up for.
        due = std::max(std::min(due, now) + step, now);
        const double passed = now - std::exchange(before, now);
        if (!engine.paused()) frame(passed);
    }
}

}  // namespace vt
