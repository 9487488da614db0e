#pragma once

#include <cstddef>
#include <string>
#include <vector>

namespace vt {

/// What frames cost the main thread and how loud they were, from one report to the next.
class FrameStats {
  public:
    FrameStats() { milliseconds_.reserve(most); }
    void begin_frame();
    void end_frame();
    /// One line of JSON; the next one begins anew.
    std::string report();

  private:
    static constexpr std::size_t most = 100'000;  // half an hour: of a longer run, the latest count

    void listen();

    std::vector<float> milliseconds_;
    std::size_t frames_ = 0;
    double began_ = 0;
    double sound_energy_ = 0;
    double samples_ = 0;
    int peak_ = 0;
};

}  // namespace vt
