#pragma once

#include "engine/scene/component.h"

namespace vt {

/// Time stands still while this is active. Add it to a game's own pause window; then it is enough to show and
/// hide that:
///
///     ui::dialog(screen, "休息一下", "继续", {}).add<HoldsTime>();
///
/// Nothing else starts the game behind an open window: the host may pause and resume meanwhile. A window that
/// goes with its scene lets go of time, too.
class HoldsTime : public Component {
  public:
    void on_enabled() override;
    void on_disabled() override;
};

}  // namespace vt
