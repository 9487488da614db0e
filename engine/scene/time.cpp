#include "engine/scene/time.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

#include "engine/platform/log.h"
#include "engine/scene/clocks.h"

namespace vt {
namespace {

// A frame never counts as longer: after a halt, games go on where they stood.
constexpr double longest_frame = 0.1;

Clocks clocks;

std::int64_t machine_milliseconds() {
    using namespace std::chrono;
    return round<milliseconds>(system_clock::now().time_since_epoch()).count();
}
std::int64_t (*wall_clock)() = machine_milliseconds;

}  // namespace

Clocks& Clocks::current() {
    return clocks;
}

void Clocks::begin_frame(double real_seconds) {
    const double taken = std::clamp(real_seconds, 0.0, longest_frame);
    ++frame;
    real_step = static_cast<float>(taken);
    step = static_cast<float>(taken * running_scale());
    smooth_step = smooth_step == 0 ? step : smooth_step + (step - smooth_step) * 0.2f;
    now += taken * running_scale();
    real_now += taken;
    // With a high time scale, rather fewer steps than a frame that never ends.
    owed = std::min(owed + taken * running_scale(), 25.0 * fixed_step);
}

bool Clocks::take_fixed_step() {
    // A pause counts at once, also for the steps that this frame still owes. The margin keeps rounding from
    // putting off a step that is due exactly now.
    if (running_scale() == 0 || owed + 1e-7 < fixed_step) return false;
    owed -= fixed_step;
    return true;
}

void Clocks::reset_for_run() {
    scale = 1;
    holders.clear();
    fixed_step = default_fixed_step;
    frame_rate = default_frame_rate;
}

float Time::step() {
    return clocks.step;
}
float Time::real_step() {
    return clocks.real_step;
}
float Time::smooth_step() {
    return clocks.smooth_step;
}
double Time::now() {
    return clocks.now;
}
double Time::real_now() {
    return clocks.real_now;
}
std::int64_t Time::frame() {
    return clocks.frame;
}
float Time::scale() {
    return clocks.running_scale();
}
float Time::own_scale() {
    return clocks.scale;
}
void Time::set_scale(float scale) {
    if (!std::isfinite(scale)) return log_error("a time scale must be a number");
    clocks.scale = std::max(scale, 0.0f);
}
float Time::fixed_step() {
    return clocks.fixed_step;
}
void Time::set_fixed_step(float seconds) {
    if (!std::isfinite(seconds)) return log_error("a fixed step must be a number of seconds");
    clocks.fixed_step = std::clamp(seconds, 0.001f, 0.1f);
}
int Time::frame_rate() {
    return clocks.frame_rate;
}
void Time::set_frame_rate(int rate) {
    clocks.frame_rate = std::clamp(rate, 10, 120);
}

std::int64_t Time::utc_milliseconds() {
    return wall_clock();
}

int Time::utc_offset_minutes() {
    const std::time_t now = static_cast<std::time_t>(utc_milliseconds() / 1000);
    std::tm local{};
    localtime_r(&now, &local);
    return static_cast<int>(local.tm_gmtoff / 60);
}

void Time::set_wall_clock(std::int64_t (*utc_milliseconds)()) {
    wall_clock = utc_milliseconds ? utc_milliseconds : machine_milliseconds;
}

}  // namespace vt
