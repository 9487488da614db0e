#pragma once

#include "games/arcade_template/follow/animals.h"
#include "games/arcade_template/follow/environment.h"
#include "games/arcade_template/follow/route.h"

namespace vt::follow {

class TK_JumpLineController;

/// The mother: draws a way, hops along it, and judges the steps of her young against it.
class TK_LeaderController : public Component {
  public:
    Ref<TK_EnvironmentManager> envManager;
    float jumpStepTime = 1 / 6.0f;
    float delayBetweenJump = 0.05f;
    float directionChangeRate = 0.4f;
    int maxStepCount = 3;
    int minStepCount = 3;
    const Family* family = nullptr;
    std::vector<Cell> taken;  // cells that her way must not cross: her young stand there

    Cell CurrentIndexPosition() const { return currentCeil_; }
    bool IsMoving() const { return isMoving_; }
    const std::vector<Cell>& RecentJumpHistory() const { return path_.cells(); }

    void SetPosition(Cell position, Cell lastJumpCeil);
    void StartJumpToNextStop();
    bool IsPositionOnRecentPath(Cell position) const { return path_.allows(position); }
    void ActivatePosition(Cell position) { path_.reach(position); }
    Cell GetNextPosition() const { return path_.next(); }
    bool IsGoal(Cell position) const { return path_.is_goal(position); }

    /// Turns to her young and calls them.
    void call(vec3 young);

  private:
    Sequence JumpToNextStopCR();
    Sequence JumpToPositionCR(Cell position);
    std::vector<Cell> draw_route() const;

    Cell lastJumpCeil_{0};
    Cell currentCeil_{3, 0};
    bool isMoving_ = false;
    RecentPath path_;
};

/// Turns an object about the upright axis to look along the ground.
void face(Object& object, vec3 direction);
/// Mother or young jumps there, with its sound.
Sequence hop(Object& jumper, vec3 target, float seconds);

}  // namespace vt::follow
