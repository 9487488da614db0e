#pragma once

#include "engine/scene/object.h"
#include "games/common/cells.h"

namespace vt::maglunt {

/// Shows on both halves of the screen how to steer while the path is still empty: at the start of each run,
/// until the player has steered to both sides.
class SteeringGuide : public Component {
  public:
    /// Whether the player has steered to both sides already.
    static bool is_known() { return known_[0] && known_[1]; }

    void on_created() override;
    void on_frame() override;

  private:
    void show_side(Way way);
    void hide(Way way);

    static inline bool known_[2] = {};  // left, right; for as long as the process lives
    Ref<Object> hints_[2];
};

}  // namespace vt::maglunt
