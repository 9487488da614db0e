#pragma once

#include "engine/model/model.h"
#include "games/arcade_template/follow/flock.h"

namespace vt::follow {

/// Lies around the first of the young while they can be led.
class TurnRing : public Component {
  public:
    static constexpr int run_order = 2;

    Ref<TK_FlockController> flock;

    void on_created() override;
    void on_frame() override;

  private:
    Ref<Model> ring_;
};

}  // namespace vt::follow
