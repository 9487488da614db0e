#pragma once

#include "games/action/flying/aeroplane.h"

namespace vt::flying {

/// Hands the player's controls to the plane. It is switched on when the plane may go.
class AirplaneUserControl : public Component {
  public:
    void on_created() override { airplane_ = need<AeroplaneController>(); }
    void on_started() override { run(gain_grip()); }
    void on_fixed_step() override;

  private:
    Sequence gain_grip();

    Ref<AeroplaneController> airplane_;
};

}  // namespace vt::flying
