#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/motion/clip.h"
#include "games/action/coin_bubble/coins/records.h"

namespace vt::coin_bubble {

/// Lies on the ground until the figure touches it, and then does what its touch functions say.
class DBXItem : public Component {
  public:
    std::string touchTargetTag = "Player";
    std::vector<DBXTouchFunction> touchFunctions;
    Template pickupEffect;
    std::shared_ptr<const Clip> spawnAnimation;
    std::shared_ptr<const Clip> idleAnimation;
    std::string soundPickup;

    void on_started() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    Sequence appear();

    bool isPickedUp = false;
};

}  // namespace vt::coin_bubble
