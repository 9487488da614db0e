#include "app/frame_costs.h"

#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <ctime>
#include <fstream>

#include "engine/draw/draw_stats.h"
#include "engine/scene/world.h"
#include "engine/storage/record.h"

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

}  // namespace

void FrameCosts::begin_frame() {
    began_ = thread_milliseconds();
}

void FrameCosts::end_frame() {
    const auto cost = static_cast<float>(thread_milliseconds() - began_);
    if (milliseconds_.size() < most)
        milliseconds_.push_back(cost);
    else
        milliseconds_[frames_ % most] = cost;
    ++frames_;
}

std::string FrameCosts::report() {
    std::sort(milliseconds_.begin(), milliseconds_.end());
    const auto share = [&](double part) {
        if (milliseconds_.empty()) return 0.0;
        return rounded(
            milliseconds_[static_cast<std::size_t>(part * static_cast<double>(milliseconds_.size() - 1))]);
    };
    const Json report{{"frames", frames_},
                      {"cpu_ms_p50", share(0.5)},
                      {"cpu_ms_p99", share(0.99)},
                      {"cpu_ms_max", share(1)},
                      {"draw_calls", DrawStats::last().draw_calls},
                      {"objects", World::current().objects().size()},
                      {"rss_mb", rounded(resident_megabytes())}};
    milliseconds_.clear();
    frames_ = 0;
    return report.dump();
}

}  // namespace vt
