#pragma once

#include "engine/scene/object.h"

namespace vt {

/// The host holds the game: every game shows the same pause panel, which keeps all presses from it. The
/// panel-package chrome has its own, of the same look.
class HeldScreen : public Component {
  public:
    void hold(bool held);

    /// A game that lets time go on by itself isn't held any more.
    void on_late_frame() override { show(); }

  private:
    void show();

    bool held_ = false;
    Ref<Object> panel_;
};

}  // namespace vt
