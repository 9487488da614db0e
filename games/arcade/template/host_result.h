#pragma once

#include <functional>
#include <string>

#include "hub/panel_hosted/ugui_settlement.h"

namespace vt::arcade {

/// The hub's result panel over the game's own screens. Whatever is pressed, the record takes a run's score
/// once.
class HostResult {
  public:
    /// Puts the hidden panel into a scene that is being built; `closed` is called when the player goes on.
    void add(std::function<void()> closed);
    void open(int score, const std::string& title);

  private:
    Ref<UGUI_Settlement> panel_;
    bool recorded_ = false;
};

}  // namespace vt::arcade
