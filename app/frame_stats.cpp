#include "app/frame_stats.h"

#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <ctime>
#include <fstream>

#include "engine/draw/draw_stats.h"
#include "engine/scene/world.h"
#include "engine/sound/sound_device.h"
#include "engine/storage/json.h"

namespace vt {
namespace {

double thread_milliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

double resident_megabytes() {
    std::ifstream file("/proc/self/statm");
    double size = 0, resident = 0;
    file >> size >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
}

double rounded(double number) {
    return std::round(number * 1000) / 1000;
}

/// A share of the loudest that a device can play, in decibels; silence is -100.
double decibels(double share) {
    return std::max(-100.0, std::round(200 * std::log10(share)) / 10);
}

constexpr double full_scale = 32768;

}  // namespace

void FrameStats::begin_frame() {
    began_ = thread_milliseconds();
}

void FrameStats::end_frame() {
    const auto cost = static_cast<float>(thread_milliseconds() - began_);
    if (milliseconds_.size() < most)
        milliseconds_.push_back(cost);
    else
        milliseconds_[frames_ % most] = cost;
    ++frames_;
    listen();
}

void FrameStats::listen() {
    const auto device = SoundDevice::current();
    if (!device) return;
    for (const int sample : device->mixed()) {
        sound_energy_ += static_cast<double>(sample) * sample;
        peak_ = std::max(peak_, std::abs(sample));
    }
    samples_ += static_cast<double>(device->mixed().size());
}

std::string FrameStats::report() {
    std::sort(milliseconds_.begin(), milliseconds_.end());
    const auto share = [&](double part) {
        if (milliseconds_.empty()) return 0.0;
        return rounded(milliseconds_[part * static_cast<double>(milliseconds_.size() - 1)]);
    };
    const Json report{{"frames", frames_},
                      {"cpu_ms_p50", share(0.5)},
                      {"cpu_ms_p99", share(0.99)},
                      {"cpu_ms_max", share(1)},
                      {"draw_calls", DrawStats::last().draw_calls},
                      {"objects", World::current().objects().size()},
                      {"rss_mb", rounded(resident_megabytes())},
                      {"sound_db", decibels(std::sqrt(sound_energy_ / std::max(samples_, 1.0)) / full_scale)},
                      {"sound_db_max", decibels(peak_ / full_scale)}};
    milliseconds_.clear();
    frames_ = 0;
    sound_energy_ = samples_ = 0;
    peak_ = 0;
    return report.dump();
}

}  // namespace vt
