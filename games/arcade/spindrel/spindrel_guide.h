#pragma once

#include "games/common/gesture.h"

namespace vt::spindrel {

/// Shows how to hold the screen until the player does.
class Guide : public Component {
  public:
    Ref<Object> canvas;

    void on_frame() override;

  private:
    HelpingHand hand_;
};

}  // namespace vt::spindrel
