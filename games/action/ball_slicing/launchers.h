#pragma once

#include <vector>

#include "games/action/ball_slicing/round.h"
#include "games/action/ball_slicing/rules.h"
#include "games/common/pool.h"

namespace vt::ball_slicing {

/// Balls of one kind, or bombs, that are used again and again.
class BallSlicingObjectPoolScript : public Component {
  public:
    Pool::Make pooledObject;
    int pooledAmount = 20;

    void on_started() override { pool_ = Pool(pooledObject, &object(), pooledAmount); }
    /// One that flies from there at that speed.
    void launch(vec3 place, const quat& rotation, vec3 velocity);

  private:
    Pool pool_;
};

/// A place below the field from which balls and bombs fly up.
class BallSlicingBallLauncher : public Component {
  public:
    float forceMin = 110;
    float forceMax = 130;
    float minXValue = 0;  // how far they slant to the right, as a share of the force
    float maxXValue = 0;

    void LoadAndFireRandomBall();
    void LoadAndFireBomb();

    void on_started() override;
    void on_destroyed() override;

  private:
    void fire(BallSlicingObjectPoolScript& pool, const quat& rotation);

    std::vector<BallSlicingObjectPoolScript*> ballPoolScripts;
    Ref<BallSlicingObjectPoolScript> bombPoolScript;
};

/// Decides when balls and bombs come, and sends them from launchers at random, one after the other.
class BallSlicingLauncherController : public Component {
  public:
    Salvos salvos;
    float timeBetweenLaunches = 3;
    float minWaitTime = 0;
    float maxWaitTime = 2;

    /// One frame of a running round.
    void ReduceLaunchTimersAndLaunchObjects();

    void on_created() override;
    void on_started() override { initialTimeBetweenLaunches = timeBetweenLaunches; }

  private:
    void request(int count, void (BallSlicingBallLauncher::*fire)());

    std::vector<BallSlicingBallLauncher*> bottomBallLaunchers;
    Ref<BallSlicingCountdownTimer> timer;
    float initialTimeBetweenLaunches = 0;
};

}  // namespace vt::ball_slicing
