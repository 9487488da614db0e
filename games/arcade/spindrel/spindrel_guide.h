#pragma once

#include "engine/scene/object.h"

namespace vt::spindrel {

/// Shows how to hold the screen until the player does.
class Guide : public Component {
  public:
    Ref<Object> canvas;

    void on_frame() override;

  private:
    Ref<Object> hand_;
    float waited_ = 0;  // seconds of the run without a press
};

}  // namespace vt::spindrel
