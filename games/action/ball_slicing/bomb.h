#pragma once

#include "engine/scene/object.h"

namespace vt::ball_slicing {

/// Ends a regular round when the blade touches it.
class BallSlicingDestroyBomb : public Component {
  public:
    void GameOverBombDestroy();

  private:
    void ExplosionBlastForce();
};

}  // namespace vt::ball_slicing
