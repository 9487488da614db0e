#pragma once

#include <functional>

#include "games/arcade_template/follow/camera.h"
#include "games/arcade_template/follow/flock.h"
#include "games/arcade_template/follow/input.h"
#include "games/arcade_template/follow/leader.h"
#include "games/arcade_template/follow/turn_ring.h"

namespace vt::follow {

/// Turn after turn the mother hops a way, and the player leads her young along it, until none is left. The
/// difficulty that a player has reached is stored and never falls.
class TK_GameSessionController : public Component {
  public:
    std::function<void()> GameOver = [] {};
    Ref<GroupCamera> leaderCam;
    Ref<TK_InputHandler> inputHandler;
    Ref<TK_EnvironmentManager> environmentManager;
    Ref<TurnRing> turnRing;
    Ref<Object> container;  // of the animals
    int pregeneratedChunk = 1;
    Cell leaderInitPosition{0, 0};
    int initFlockCount = 4;
    int maxStepCount = 15;
    int initStepCount = 3;
    int maxStepIncreasePerDifficulty = 1;
    float maxChangeDirRate = 0.8f;
    float initChangeDirRate = 0.3f;
    float stepRandomPercentage = 0.2f;
    float changeDirRateIncreasePerDifficulty = 0.1f;
    int turnPerDifficulty = 4;

    int PlayerUnlockedMaxStep() const;
    float PlayerChangeDirRate() const;
    bool IsSessionOver() const { return sessionOver_; }

    /// The family beside the title, before a session begins.
    void show_beside_title();
    /// A new family at the beginning of a new meadow.
    void Reset();
    void StartNewSession();
    /// Plays by itself: for tests.
    Sequence AutoInput();

    void on_created() override { Reset(); }
    void on_started() override;
    void on_frame() override;
    void on_destroyed() override;

  private:
    void make_leader();
    void make_flock();
    Sequence GameSessionLoop();
    void begin_route();
    /// The young can be led: their mother calls them.
    void begin_following();
    Sequence follow_leader();
    void raise_difficulty() const;

    Ref<TargetGroup> targetGroup_;
    Ref<TK_LeaderController> leader_;
    Ref<TK_FlockController> flock_;
    Ref<SequenceRun> loop_;
    bool sessionOver_ = false;
};

}  // namespace vt::follow
