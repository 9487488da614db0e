#include "engine/platform/real_time.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <utility>

#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/platform/window_events.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

constexpr double paused_step = 0.2;  // how soon a paused system sees that its window is back
constexpr double in_time = 0.0005;   // a frame may begin so early: the display itself holds it until its beat

double clock_seconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

}  // namespace

double frame_time(int frame_rate, int refresh_rate) {
    if (refresh_rate <= 0) return 1.0 / frame_rate;
    // Displays round their rate: 59 is as good as 60.
    const double refreshes = std::floor(static_cast<double>(refresh_rate) / frame_rate + 0.1);
    return std::max(refreshes, 1.0) / refresh_rate;
}

void run_in_real_time(Engine& engine, const std::function<void(double)>& frame,
                      const std::function<void()>& between_frames, const std::function<void(double)>& wait) {
    double before = clock_seconds();
    double due = before;  // when the next frame begins
    while (!engine.quitting() && take_window_events(engine)) {
        between_frames();
        const double now = clock_seconds();
        const double step =
            engine.paused() ? paused_step : frame_time(Time::frame_rate(), Surface::current().refresh_rate());
        due = std::min(due, now + step);
        if (due - now > in_time) {
            wait(due - now);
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
