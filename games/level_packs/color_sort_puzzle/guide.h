#pragma once

#include "games/common/gesture.h"
#include "games/level_packs/color_sort_puzzle/color_sort_puzzle_game_manager.h"
#include "games/level_packs/color_sort_puzzle/way_out.h"

namespace vt::color_sort {

/// A hand that shows the next good tap: at the first pours of all at once, later to whoever makes none for a
/// while. When no pour is left, it points at the restart button.
class Guide : public Component {
  public:
    Ref<Object> canvas;
    int lessons = 0;  // pours that are shown at once

    void on_frame() override;

  private:
    void notice_moves();
    float patience() const;
    void show();
    void point_at(vec2 place, std::string_view words);
    void show_restart();
    int best_target(int from) const;
    bool no_pour_left() const { return way_.lost && way_.positions == 1; }

    WayOut way_;
    HelpingHand hand_;
    Ref<Object> words_;
    int seen_pours_ = -1;
    int seen_lifted_ = -1;
    bool led_ = false;  // the hand has shown a tube, and it was taken
};

}  // namespace vt::color_sort
