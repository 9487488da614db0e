#pragma once

#include "engine/physics/body3.h"
#include "games/action/ball_slicing/combo.h"

namespace vt::ball_slicing {

/// What the blade cuts: a ball of the game, which counts, or one of the menu, which opens a mode.
class BallSlicingDestroyBall : public Component {
  public:
    int look = 0;  // which of the kinds of ball it is
    bool inGameScene = true;
    int sceneToLoadIfNot = 0;  // 2: the regular mode, 3: the 90 seconds

    /// `cut` is a cut_kind.
    void CutBall(int cut);

    void on_started() override;

  private:
    void PlayBallDestroyParticle(vec3 direction);
    void count();
    void open_mode();

    Ref<BallSlicingBallDestroyCombo> comboCounter;
    Ref<Object> ballTweenIcon;
};

}  // namespace vt::ball_slicing
