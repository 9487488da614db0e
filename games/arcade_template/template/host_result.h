#pragma once

#include <functional>
#include <string>

#include "hub/chrome/ugui_settlement.h"

namespace vt::arcade_template {

/// The hub's result panel over the game's own screens.
class HostResult {
  public:
    /// Puts the hidden panel into a scene that is being built; `closed` is called when the player goes on.
    void add(std::function<void()> closed);
    /// Each time the score goes into the record.
    void open(int score, const std::string& title);

  private:
    Ref<UGUI_Settlement> panel_;
};

}  // namespace vt::arcade_template
