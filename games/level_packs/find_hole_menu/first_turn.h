#pragma once

#include "engine/scene/object.h"

namespace vt::find_hole {

class Steering;

/// Shows how the wheel is turned: at once in the first level, and wherever nobody has turned it for a while.
class FirstTurn : public Component {
  public:
    Ref<Steering> steering;

    void on_started() override;
    void on_frame() override;

  private:
    void show();

    Ref<Object> hand_;
    Ref<Object> words_;
    float idle_ = 0;
    float led_ = 0;
};

}  // namespace vt::find_hole
