#pragma once

#include <string>
#include <vector>

namespace vt {

/// What frames cost the main thread, from one report to the next.
class FrameCosts {
  public:
    FrameCosts() { milliseconds_.reserve(100'000); }
    void begin_frame();
    void end_frame();
    /// One line of JSON; the next one begins anew.
    std::string report();

  private:
    std::vector<float> milliseconds_;
    double began_ = 0;
};

}  // namespace vt
