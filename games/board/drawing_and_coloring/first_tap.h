#pragma once

#include "games/board/drawing_and_coloring/shapes.h"
#include "games/common/gesture.h"

namespace vt::drawing_and_coloring {

/// Shows a hand that taps the picture until something was done on it, and again when nothing happens for
/// long.
class FirstTap : public Component {
  public:
    Ref<Object> canvas;
    std::function<bool()> is_waiting;  // whether the player may draw, and has not yet

    void on_frame() override;

  private:
    HelpingHand hand_;
    Ref<Object> area_;  // that it taps
};

}  // namespace vt::drawing_and_coloring
