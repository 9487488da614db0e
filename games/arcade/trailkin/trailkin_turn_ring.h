#pragma once

#include "engine/model/model.h"
#include "games/arcade/trailkin/trailkin_flock.h"

namespace vt::trailkin {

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

}  // namespace vt::trailkin
