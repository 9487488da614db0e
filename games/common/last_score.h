#pragma once

#include "hub/game_configuration.h"

namespace vt {

/// The last run's score, which a title's trophy shows again: 0 once the host has begun another run, whose record
/// it would get into.
class LastScore {
  public:
    LastScore& operator=(int score) {
        score_ = score;
        run_ = host_run();
        return *this;
    }
    operator int() const { return run_ == host_run() ? score_ : 0; }

  private:
    static int host_run() { return ReceiveLocalDataManager::GetInstance().runs(); }

    int score_ = 0, run_ = 0;
};

}  // namespace vt
