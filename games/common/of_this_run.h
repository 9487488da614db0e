#pragma once

#include "hub/game_configuration.h"

namespace vt {

/// A value that outlives scenes, but not the host's run: once another has begun it is as new. So a title's
/// trophy brings no score of an earlier run into the new one's record.
///
///     static inline OfThisRun<int> last_score;
template <class T>
class OfThisRun {
  public:
    OfThisRun& operator=(T value) {
        value_ = value;
        run_ = host_run();
        return *this;
    }
    operator T() const { return run_ == host_run() ? value_ : T(); }

  private:
    static int host_run() { return ReceiveLocalDataManager::GetInstance().runs(); }

    T value_ = T();
    int run_ = 0;
};

}  // namespace vt
