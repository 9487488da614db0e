#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>
#include <vector>

namespace vt {

/// What other threads ask of the system's own thread, done there in the order in which it was asked.
class Inbox {
  public:
    void post(std::function<void()> action);
    /// Returns when something was asked for, or after so many seconds.
    void wait(double seconds);
    /// Does all that was asked for so far; what fails is logged.
    void serve();
    void clear();

  private:
    std::mutex posting_;
    std::condition_variable asked_;
    std::vector<std::function<void()>> posted_;
};

}  // namespace vt
