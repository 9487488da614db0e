#pragma once

#include <cstddef>
#include <string>
#include <vector>

namespace vt {

/// What frames cost the main thread, from one report to the next.
class FrameCosts {
  public:
    FrameCosts() { milliseconds_.reserve(most); }
    void begin_frame();
    void end_frame();
    /// One line of JSON; the next one begins anew.
    std::string report();

  private:
    static constexpr std::size_t most = 100'000;  // half an hour: of a longer run, the latest count

    std::vector<float> milliseconds_;
    std::size_t frames_ = 0;
    double began_ = 0;
};

}  // namespace vt
