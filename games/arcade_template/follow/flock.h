#pragma once

#include "games/arcade_template/follow/environment.h"

namespace vt::follow {

/// One of the young.
class TK_FollowerController : public Component {
  public:
    float jumpStepTime = 1 / 6.0f;

    Cell crrPosition() const { return crrPosition_; }  // changes when a jump lands
    bool IsMoving() const { return isMoving_; }
    void SetPosition(Cell position);
    void JumpToPosition(Cell position) { run(JumpToPositionCR(position)); }
    /// It has left the way, is startled, and gone soon after.
    void ActiveOutOfPathAnimation();
    /// Shows that it has heard its mother.
    void answer(float after);

  private:
    Sequence JumpToPositionCR(Cell position);

    Cell crrPosition_{0};
    bool isMoving_ = false;
};

/// The young in a row, led by the first one.
class TK_FlockController : public Component {
  public:
    Ref<TK_EnvironmentManager> environmentManager;
    bool allowToMove = false;

    const std::vector<Ref<TK_FollowerController>>& Followers() const { return followers_; }
    Cell Position() const { return flockPosition_; }  // of the first one, also while it jumps there
    Cell LastMovingDirection() const { return lastMovingDir_; }
    bool IsMoving() const;
    /// All cells on which one stands or will land.
    std::vector<Cell> cells() const;

    void CreateFollowers(int count, Cell position);
    /// One step. While they jump, the latest one asked for waits until they have landed.
    void MoveInDirection(Cell direction);
    /// The first one is lost, and the others stand where they stood before the last step.
    void RemoveFirstFollower();
    void DestroyAllFollowers();

  private:
    void JumpToPosition(Cell position);

    std::vector<Ref<TK_FollowerController>> followers_;
    Cell flockPosition_{0};
    Cell lastMovingDir_ = up;
};

}  // namespace vt::follow
