#pragma once

#include <string>
#include <vector>

#include "games/action/coin_bubble/coins/records.h"

namespace vt::coin_bubble {

/// A creature: always walks ahead and turns slowly to a target that changes, so that it wanders in arcs.
class DBXEnemy : public Component {
  public:
    float changeTargetTime = 5;
    float moveSpeed = 1;
    std::string touchTargetTag = "Player";
    std::vector<DBXTouchFunction> touchFunctions;
    std::string soundHitTarget;

    void SetGameAreaLimits(const GameArea& limits) { gameAreaLimits = limits; }

    void on_started() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void change_target();

    GameArea gameAreaLimits;
    vec3 targetPosition{0};
    float changeTargetTimeCount = 0;
    bool isSpawning = true;
};

}  // namespace vt::coin_bubble
