#pragma once

#include "tests/app/script.h"

namespace vt::twin_ball {

/// Plays as somebody who sees what comes: taps when the balls have to make way.
class Player {
  public:
    explicit Player(Script& game) : game_(game) {}

    /// Until the end panel is there; false when it doesn't come within so many seconds.
    bool play(double longest);

  private:
    /// Whether what stands in the way has come so near that the balls are furthest out when they meet it.
    bool has_to_tap();

    Script& game_;
};

}  // namespace vt::twin_ball
