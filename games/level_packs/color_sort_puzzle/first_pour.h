#pragma once

#include "games/level_packs/color_sort_puzzle/color_sort_puzzle_tube_controller.h"

namespace vt::color_sort {

/// Shows the first pours of the first level: a hand on the tube to take, then on the one to pour into.
class FirstPour : public Component {
  public:
    Ref<Object> canvas;

    void on_frame() override;

  private:
    void point_at(const ColorSortPuzzleTubeController* tube);

    int shown_pours_ = 0;
    bool was_in_motion_ = false;
    Ref<const ColorSortPuzzleTubeController> pointed_;
    Ref<Object> hand_;
    Ref<Object> words_;
    float rests_ = 0;  // for how long nothing has moved
};

}  // namespace vt::color_sort
