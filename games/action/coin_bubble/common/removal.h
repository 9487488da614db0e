#pragma once

#include "engine/motion/clip.h"
#include "games/action/coin_bubble/common/templates.h"

namespace vt::coin_bubble {

/// Ends its object after that time, which includes the clip that it plays at last.
class DBXRemoveAfterTime : public Component {
  public:
    float removeAfterTime = 10;
    std::shared_ptr<const Clip> removeAnimation;
    Template removeEffect;

    void on_started() override;

  private:
    Sequence remove();
};

class FZKRemoveAfterTime : public Component {
  public:
    float removeAfterTime = 0.1f;

    void on_started() override { destroy(object(), removeAfterTime); }
};

}  // namespace vt::coin_bubble
