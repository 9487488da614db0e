#pragma once

#include "games/common/gesture.h"

namespace vt::find_hole {

class Steering;

/// Shows how the wheel is turned: at once in the first level, and wherever nobody has turned it for a while.
class FirstTurn : public Component {
  public:
    Ref<Steering> steering;

    void on_started() override;
    void on_frame() override;

  private:
    HelpingHand help_;  // with a few words
    float led_ = 0;
};

}  // namespace vt::find_hole
